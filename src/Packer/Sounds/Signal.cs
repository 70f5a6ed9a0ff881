using Engine.Audio;

namespace Packer.Sounds;

/// <summary>Numbers that everything here shares: the sample rate and the two scales that ears use.</summary>
internal static class Signal
{
    public const int Rate = Music.Rate;

    /// <summary>Decibels to a factor.</summary>
    public static double Gain(double dB) => Math.Pow(10, dB / 20);

    /// <summary>A factor to decibels.</summary>
    public static double Decibel(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-9));

    /// <summary>Milliseconds to samples.</summary>
    public static int Samples(double ms) => (int)Math.Round(ms * Rate / 1000);

    /// <summary>The factor per sample that takes a sound down by 60 dB in so many milliseconds.</summary>
    public static double Decay(double ringMs) => Math.Exp(-6.9078 / (Math.Max(ringMs, 0.01) * Rate / 1000));

    /// <summary>Rises from 0 to 1 along half a cosine while <paramref name="x"/> goes from 0 to 1.</summary>
    public static double Smooth(double x) => x <= 0 ? 0 : x >= 1 ? 1 : 0.5 - 0.5 * Math.Cos(Math.PI * x);

    /// <summary>Scales a signal so that its highest peak is 1.</summary>
    public static double[] Normalise(double[] x)
    {
        double peak = 1e-12;
        foreach (double v in x) peak = Math.Max(peak, Math.Abs(v));
        for (int i = 0; i < x.Length; i++) x[i] /= peak;
        return x;
    }
}
