namespace Packer.Sounds;

/// <summary>A stereo sound that grows as things are added to it, or a loop of fixed length that wraps around.</summary>
internal sealed class Tape(int length = 0, bool loop = false)
{
    public double[] Left = new double[length], Right = new double[length];
    public int Length => Left.Length;

    /// <summary>Adds a mono sound at a sample position; pan runs from -1 (left) to 1 (right).</summary>
    public void Add(double[] mono, int at, double gain = 1, double pan = 0)
    {
        if (!loop && at + mono.Length > Length)
        {
            Array.Resize(ref Left, at + mono.Length);
            Array.Resize(ref Right, at + mono.Length);
        }
        double angle = (pan + 1) * Math.PI / 4, l = gain * Math.Cos(angle) * Math.Sqrt(2), r = gain * Math.Sin(angle) * Math.Sqrt(2);
        int i = loop ? (at % Length + Length) % Length : at;
        foreach (double v in mono)
        {
            Left[i] += v * l;
            Right[i] += v * r;
            if (++i == Length) i = 0;
        }
    }

    /// <summary>Adds another tape of any length, wrapping its end around when this one is a loop.</summary>
    public void Add(Tape other, double gain = 1)
    {
        if (!loop && other.Length > Length)
        {
            Array.Resize(ref Left, other.Length);
            Array.Resize(ref Right, other.Length);
        }
        for (int i = 0, o = 0; o < other.Length; o++)
        {
            Left[i] += other.Left[o] * gain;
            Right[i] += other.Right[o] * gain;
            if (++i == Length) i = 0;
        }
    }

    public void Scale(double gain)
    {
        for (int i = 0; i < Length; i++)
        {
            Left[i] *= gain;
            Right[i] *= gain;
        }
    }
}
