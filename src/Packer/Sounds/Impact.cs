namespace Packer.Sounds;

/// <summary>
/// Things that hit, rub and roll. Each method returns a mono sound with peak 1;
/// how loud it is belongs to the recipe.
/// </summary>
internal static class Impact
{
    private const double AirSpeed = 343, BallRadius = 0.0286;

    /// <summary>
    /// Two billiard balls meet. The balls themselves ring far above hearing; what one hears is the air that each
    /// ball pushes when it suddenly stops or starts. Far away that pressure is the ball's speed through a high pass
    /// at 2.7 kHz, which the ball's size sets. The two balls push in opposite directions from two places.
    /// </summary>
    /// <param name="contactMs">how long they press on each other: 0.09 for a hard hit, 0.25 for a slow one</param>
    /// <param name="angle">degrees between the line through the balls and the ear</param>
    /// <param name="bright">dB more around 6 kHz, where recorded clicks are stronger than this simple model</param>
    /// <param name="press">how far the peaks are rounded off: 1 hardly, 3 much</param>
    public static double[] Ball(double contactMs, double angle, double bright, double press)
    {
        const int over = 8, half = 24 * over, lead = half * 2;
        const double rate = Signal.Rate * over;
        int length = Signal.Samples(6) * over;
        double contact = contactMs * rate / 1000, apart = 2 * BallRadius * Math.Cos(angle * Math.PI / 180) / AirSpeed * rate;
        double corner = Math.Sqrt(2) * AirSpeed / (2 * Math.PI * BallRadius);
        Filter near = Filter.HighPass(corner, 0.7071, rate), far = Filter.HighPass(corner, 0.7071, rate);
        var fine = new double[length];
        double nearSpeed = 0, farSpeed = 0;
        for (int i = lead; i < length; i++)
        {
            // the force between two elastic spheres follows the compression to the power of 1.5
            double Force(double t) => t <= 0 || t >= contact ? 0 : Math.Pow(Math.Sin(Math.PI * t / contact), 1.5);
            nearSpeed += Force(i - lead);
            farSpeed += Force(i - lead - apart);
            fine[i] = near.Run(nearSpeed) - far.Run(farSpeed);
        }
        // the ear's own muscles and every recorder round off such a spike; so do we, which makes it fuller
        Signal.Normalise(Filter.Peak(6500, 0.8, bright, rate).Run(fine));
        for (int i = 0; i < length; i++) fine[i] = Math.Tanh(fine[i] * press);
        // down to the file's rate through a windowed sinc
        var click = new double[length / over - 48];
        for (int n = 0; n < click.Length; n++)
            for (int k = -half; k <= half; k++)
            {
                int i = n * over + half + k;
                if (i < 0 || i >= length) continue;
                double x = Math.PI * k / over * 0.92, window = 0.5 + 0.5 * Math.Cos(Math.PI * k / half);
                click[n] += fine[i] * window * (k == 0 ? 1 : Math.Sin(x) / x);
            }
        return Signal.Normalise(click);
    }

    /// <summary>
    /// Something is struck and rings in its modes. A soft striker touches longer and so wakes fewer high ones.
    /// </summary>
    public static double[] Hit(double contactMs, IReadOnlyList<Mode> modes, double vary, Dice dice)
    {
        int touch = Math.Max(2, Signal.Samples(contactMs));
        var sound = new double[touch + Signal.Samples(modes.Max(m => m.RingMs) * 1.3) + 1];
        foreach (Mode mode in modes)
        {
            // where it is struck differs from hit to hit, and with it the share of each mode
            double hz = mode.Hz * (1 + dice.Both() * vary / 100), gain = mode.Gain * Signal.Gain(dice.Both() * vary * 0.8);
            double w = 2 * Math.PI * hz / Signal.Rate, r = Signal.Decay(mode.RingMs), a1 = 2 * r * Math.Cos(w), a2 = -r * r, y1 = 0, y2 = 0;
            double drive = gain * Math.Sin(w) / Math.Sin(w / 2) / touch;
            for (int i = 0; i < sound.Length; i++)
            {
                double push = i < touch ? Math.Pow(Math.Sin(Math.PI * (i + 0.5) / touch), 2) * drive : 0;
                double y = push + a1 * y1 + a2 * y2;
                sound[i] += y - y1;   // air follows the speed of the surface, not its place
                (y2, y1) = (y1, y);
            }
        }
        return Signal.Normalise(sound);
    }

    /// <summary>
    /// Chalk, cloth, leather, paper, breath: noise between two pitches that may slide to two others.
    /// With <paramref name="grain"/> it is made of so many single scratches a second instead of an even hiss.
    /// </summary>
    public static double[] Noise((double Low, double High) from, (double Low, double High) to,
        double attackMs, double holdMs, double ringMs, double grain, Dice dice)
    {
        int attack = Math.Max(1, Signal.Samples(attackMs)), hold = Signal.Samples(holdMs),
            length = attack + hold + Signal.Samples(ringMs * 1.2) + 1;
        double fall = Signal.Decay(ringMs), level = 1, chance = grain / Signal.Rate;
        Filter low = new(), high = new(), steep = new();
        var sound = new double[length];
        for (int i = 0; i < length; i++)
        {
            if (i % 16 == 0)
            {
                double way = Math.Min(1, i / (double)(attack + hold + Signal.Samples(ringMs * 0.5)));
                double bottom = from.Low * Math.Pow(to.Low / from.Low, way), top = from.High * Math.Pow(to.High / from.High, way);
                high.TuneHighPass(bottom);
                low.TuneLowPass(top);
                steep.TuneLowPass(top * 1.3);
            }
            double x = grain <= 0 ? dice.Both() : dice.Next() < chance ? dice.Both() * 3 : 0;
            if (i > attack + hold) level *= fall;
            sound[i] = steep.Run(low.Run(high.Run(x))) * level * Signal.Smooth(i / (double)attack);
        }
        return Signal.Normalise(sound);
    }

    /// <summary>
    /// A ball rolls off and slows down: small bumps in a channel whose walls ring. The bumps come
    /// louder once a turn, since no ball is perfectly round, and duller the slower it rolls.
    /// </summary>
    public static double[] Roll(double ms, double speed, IReadOnlyList<Mode> modes, Dice dice)
    {
        int length = Signal.Samples(ms);
        var bumps = new double[length];
        Filter dull = Filter.LowPass(1000), soft = Filter.LowPass(1000);
        double turn = dice.Next();
        for (int i = 0; i < length; i++)
        {
            double way = i / (double)length, now = speed * (1 - 0.75 * way);
            if (i % 32 == 0)
            {
                dull.TuneLowPass(350 + 900 * now);
                soft.TuneLowPass(700 + 1500 * now);
            }
            turn += now / (2 * Math.PI * BallRadius) / Signal.Rate;
            double once = 0.62 + 0.38 * Math.Cos(2 * Math.PI * turn);
            double x = dice.Both() + (dice.Next() < 90 * now / Signal.Rate ? dice.Both() * 14 : 0);
            bumps[i] = soft.Run(dull.Run(x)) * once * now * Signal.Smooth(way * 12) * Math.Pow(Signal.Smooth((1 - way) * 1.15), 1.5);
        }
        var sound = new double[length];
        foreach (Mode mode in modes)
        {
            double w = 2 * Math.PI * mode.Hz / Signal.Rate, r = Signal.Decay(mode.RingMs), y1 = 0, y2 = 0;
            for (int i = 0; i < length; i++)
            {
                double y = bumps[i] * (1 - r) * mode.Gain + 2 * r * Math.Cos(w) * y1 - r * r * y2;
                (y2, y1) = (y1, y);
                sound[i] += y;
            }
        }
        for (int i = 0; i < length; i++) sound[i] = sound[i] * Math.Min(1, (length - i) / 400.0) + bumps[i] * 0.02;
        return Signal.Normalise(sound);
    }

    /// <summary>A round tone that slides from one pitch to another: a gulp, a drop, the weight in a thump.</summary>
    public static double[] Glide(double fromHz, double toHz, double slideMs, double attackMs, double ringMs, double second)
    {
        int attack = Math.Max(1, Signal.Samples(attackMs)), length = attack + Signal.Samples(ringMs * 1.2);
        double turn = 0, level = 1, fall = Signal.Decay(ringMs);
        var sound = new double[length];
        for (int i = 0; i < length; i++)
        {
            double way = Signal.Smooth(i / (slideMs * Signal.Rate / 1000));
            turn += 2 * Math.PI * fromHz * Math.Pow(toHz / fromHz, way) / Signal.Rate;
            if (i > attack) level *= fall;
            sound[i] = (Math.Sin(turn) + second * Math.Sin(2 * turn)) * level * Signal.Smooth(i / (double)attack);
        }
        return Signal.Normalise(sound);
    }
}
