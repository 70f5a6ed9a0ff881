namespace Packer.Sounds;

/// <summary>A second-order filter. The designs are the usual bilinear ones.</summary>
internal sealed class Filter
{
    private enum Kind { LowPass, HighPass, Peak, HighShelf }

    private double b0, b1, b2, a1, a2, z1, z2;

    public static Filter LowPass(double hz, double q = 0.7071, double rate = Signal.Rate) => new Filter().Set(Kind.LowPass, hz, q, 0, rate);
    public static Filter HighPass(double hz, double q = 0.7071, double rate = Signal.Rate) =>
        new Filter().Set(Kind.HighPass, hz, q, 0, rate);
    public static Filter Peak(double hz, double q, double dB, double rate = Signal.Rate) => new Filter().Set(Kind.Peak, hz, q, dB, rate);
    public static Filter HighShelf(double hz, double dB) => new Filter().Set(Kind.HighShelf, hz, 0.7071, dB, Signal.Rate);

    /// <summary>Moves the filter while it runs.</summary>
    public void TuneLowPass(double hz, double q = 0.7071) => Set(Kind.LowPass, hz, q, 0, Signal.Rate);

    /// <inheritdoc cref="TuneLowPass"/>
    public void TuneHighPass(double hz, double q = 0.7071) => Set(Kind.HighPass, hz, q, 0, Signal.Rate);

    private Filter Set(Kind kind, double hz, double q, double dB, double rate)
    {
        double w = 2 * Math.PI * Math.Clamp(hz, 5, rate * 0.47) / rate, cos = Math.Cos(w), alpha = Math.Sin(w) / (2 * q);
        double a = Math.Pow(10, dB / 40), root = 2 * Math.Sqrt(a) * alpha, a0;
        (b0, b1, b2, a0, a1, a2) = kind switch
        {
            Kind.LowPass => ((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha),
            Kind.HighPass => ((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha),
            Kind.Peak => (1 + alpha * a, -2 * cos, 1 - alpha * a, 1 + alpha / a, -2 * cos, 1 - alpha / a),
            _ => (a * (a + 1 + (a - 1) * cos + root), -2 * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - root),
                  a + 1 - (a - 1) * cos + root, 2 * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - root),
        };
        b0 /= a0;
        b1 /= a0;
        b2 /= a0;
        a1 /= a0;
        a2 /= a0;
        return this;
    }

    public double Run(double x)
    {
        double y = b0 * x + z1;
        z1 = b1 * x - a1 * y + z2;
        z2 = b2 * x - a2 * y;
        return y;
    }

    public double[] Run(double[] x)
    {
        for (int i = 0; i < x.Length; i++) x[i] = Run(x[i]);
        return x;
    }
}
