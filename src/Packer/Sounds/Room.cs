using System.Numerics;

namespace Packer.Sounds;

/// <summary>
/// The club room that everything stands in: carpet, curtains, wood. Its answer to one clap is made here and every
/// sound is folded with it. Reflections arrive singly at first and then ever denser, as they do between six walls.
/// </summary>
internal sealed class Room
{
    private const int Block = 1 << 15;
    private readonly Complex[] answer = new Complex[Block * 2];   // left ear real, right ear imaginary, as a spectrum

    /// <param name="ringMs">time to fall by 60 dB, at most 740</param>
    /// <param name="volume">cubic metres</param>
    public Room(double ringMs, double volume)
    {
        var left = Ear(ringMs, volume, new Dice(11));
        var right = Ear(ringMs, volume, new Dice(29));
        for (int i = 0; i < Block; i++) answer[i] = new Complex(left[i], right[i]);
        Fourier(answer, false);
    }

    private static double[] Ear(double ringMs, double volume, Dice dice)
    {
        var ear = new double[Block];
        double fall = Signal.Decay(ringMs), level = 1, energy = 0;
        Filter floor = Filter.HighPass(160), first = Filter.LowPass(8000), second = Filter.LowPass(8000);
        for (int i = Signal.Samples(3.5); i < Block; i++)
        {
            double t = i / (double)Signal.Rate;
            // how many mirror images of the source lie at the distance sound travels in t
            double density = Math.Min(1, 4 * Math.PI * Math.Pow(343, 3) * t * t / volume / Signal.Rate);
            double x = dice.Next() < density ? dice.Both() / Math.Sqrt(density) : 0;
            level *= fall;
            // cloth and curtains take the treble first
            if (i % 64 == 0)
            {
                double hz = 1500 + 6000 * Math.Exp(-t / 0.09);
                first.TuneLowPass(hz, 0.6);
                second.TuneLowPass(hz * 1.5, 0.6);
            }
            ear[i] = floor.Run(second.Run(first.Run(x * level))) * Signal.Smooth((Block - i) / 4000.0);
            energy += ear[i] * ear[i];
        }
        for (int i = 0; i < Block; i++) ear[i] /= Math.Sqrt(energy);
        return ear;
    }

    /// <summary>What the room sends back for a sound, its tail included, as strong as the sound itself.</summary>
    public Tape Answer(Tape dry)
    {
        var wet = new Tape(dry.Length + Block);
        // each block answers over two blocks' time, so every other one can be done at once
        for (int odd = 0; odd < 2; odd++)
            Parallel.For(0, (dry.Length / Block + 2 - odd) / 2, pair =>
            {
                int start = (pair * 2 + odd) * Block;
                var work = new Complex[Block * 2];
                for (int i = 0; i < Block && start + i < dry.Length; i++) work[i] = (dry.Left[start + i] + dry.Right[start + i]) / 2;
                Fourier(work, false);
                for (int i = 0; i < work.Length; i++) work[i] *= answer[i];
                Fourier(work, true);
                for (int i = 0; i < work.Length && start + i < wet.Length; i++)
                {
                    wet.Left[start + i] += work[i].Real;
                    wet.Right[start + i] += work[i].Imaginary;
                }
            });
        return wet;
    }

    private static readonly Complex[] turn = Enumerable.Range(0, Block)
        .Select(i => Complex.FromPolarCoordinates(1, -Math.PI * i / Block)).ToArray();

    /// <summary>The fast Fourier transform of two blocks, in place.</summary>
    private static void Fourier(Complex[] x, bool back)
    {
        int n = x.Length;
        for (int i = 1, j = 0; i < n; i++)
        {
            int bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (x[i], x[j]) = (x[j], x[i]);
        }
        for (int size = 2; size <= n; size *= 2)
            for (int start = 0, half = size / 2, step = n / size; start < n; start += size)
                for (int k = 0; k < half; k++)
                {
                    Complex even = x[start + k], odd = x[start + k + half] * (back ? Complex.Conjugate(turn[k * step]) : turn[k * step]);
                    x[start + k] = even + odd;
                    x[start + k + half] = even - odd;
                }
        if (back) for (int i = 0; i < n; i++) x[i] /= n;
    }
}
