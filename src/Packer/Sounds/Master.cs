using Engine.Audio;
using Engine.Desktop.Sound;

namespace Packer.Sounds;

/// <summary>Measures a sound as ears and converters take it, and writes it as a file.</summary>
internal static class Master
{
    /// <summary>The weighting of ITU-R BS.1770: less bass, a little more treble. Returns the power of both channels.</summary>
    private static double[] Weighted(Tape tape)
    {
        var power = new double[tape.Length];
        foreach (double[] side in new[] { tape.Left, tape.Right })
        {
            Filter head = Filter.HighShelf(1499, 4), low = Filter.HighPass(38.1, 0.5);
            for (int i = 0; i < side.Length; i++)
            {
                double x = low.Run(head.Run(side[i]));
                power[i] += x * x;
            }
        }
        return power;
    }

    /// <summary>
    /// How loud a short sound gets: weighted power through the 35 ms "impulse" detector of sound level meters,
    /// which judges clicks about as ears do.
    /// </summary>
    public static double Impulse(Tape tape)
    {
        double slow = Math.Exp(-1 / (0.035 * Signal.Rate)), level = 0, most = 1e-12;
        foreach (double p in Weighted(tape)) most = Math.Max(most, level = level * slow + p * (1 - slow));
        return -0.691 + 10 * Math.Log10(most);
    }

    /// <summary>How loud music is on the whole: LUFS, silent passages left out.</summary>
    public static double Programme(Tape tape)
    {
        double[] power = Weighted(tape);
        int block = (int)(0.4 * Signal.Rate);
        var blocks = new List<double>();
        for (int start = 0; start + block <= power.Length; start += block / 4)
        {
            double sum = 0;
            for (int i = 0; i < block; i++) sum += power[start + i];
            blocks.Add(sum / block);
        }
        double gate = blocks.Average() / 10;
        return -0.691 + 10 * Math.Log10(blocks.Where(b => b > gate).Average());
    }

    /// <summary>The highest point of the curve through the samples, in dB: four points are looked at per sample.</summary>
    public static double TruePeak(Tape tape)
    {
        double most = 0;
        foreach (double[] side in new[] { tape.Left, tape.Right })
        {
            double floor = side.Max(Math.Abs) * 0.6;
            most = Math.Max(most, floor / 0.6);
            for (int i = 0; i < side.Length; i++)
            {
                if (Math.Abs(side[i]) < floor) continue;
                for (int q = -3; q <= 3; q++)
                {
                    double sum = 0, shift = q / 4.0;
                    for (int k = -16; k <= 16; k++)
                    {
                        double x = Math.PI * (shift - k);
                        if (i + k < 0 || i + k >= side.Length) continue;
                        sum += side[i + k] * (Math.Abs(x) < 1e-9 ? 1 : Math.Sin(x) / x) * (0.5 + 0.5 * Math.Cos(x / 17));
                    }
                    most = Math.Max(most, Math.Abs(sum));
                }
            }
        }
        return Signal.Decibel(most);
    }

    /// <summary>What is wrong with a finished sound: off centre, or a step where it ends or the loop closes. Null if nothing is.</summary>
    public static string? Fault(Tape tape, bool loop)
    {
        foreach (double[] side in new[] { tape.Left, tape.Right })
        {
            if (Math.Abs(side.Average()) > 0.0002) return "the sound swings about a line beside its middle";
            // a loop may step from its last sample to its first no further than it does anywhere near
            double step = Math.Abs(side[0] - side[^1]), usual = Enumerable.Range(1, 400).Max(i => Math.Abs(side[i] - side[i - 1]));
            if (loop ? step > usual * 1.5 : Math.Max(Math.Abs(side[0]), Math.Abs(side[^1])) > 0.0001)
                return loop ? "the loop clicks where its end meets its start" : "the sound starts or ends with a click";
        }
        return null;
    }

    /// <summary>Ends a sound where it has become inaudible, without a step.</summary>
    public static Tape Trim(Tape tape)
    {
        double floor = Math.Max(tape.Left.Max(Math.Abs), tape.Right.Max(Math.Abs)) * Signal.Gain(-62);
        int end = tape.Length;
        while (end > 1 && Math.Abs(tape.Left[end - 1]) < floor && Math.Abs(tape.Right[end - 1]) < floor) end--;
        int fade = Math.Min(end / 3, Signal.Samples(60));
        var cut = new Tape(end);
        for (int i = 0; i < end; i++)
        {
            double gain = Signal.Smooth((end - 1 - i) / (double)fade) * Signal.Smooth(i / 6.0);
            cut.Left[i] = tape.Left[i] * gain;
            cut.Right[i] = tape.Right[i] * gain;
        }
        return cut;
    }

    /// <summary>The form in which the game takes it: music in packets of a codec, short sounds exactly as they are.</summary>
    public static byte[] Write(Tape tape, bool isMusic)
    {
        var samples = new float[tape.Length * 2];
        for (int i = 0; i < samples.Length; i++) samples[i] = (float)(i % 2 == 0 ? tape.Left : tape.Right)[i / 2];
        return isMusic
            ? MusicCodec.Pack(samples).Write()
            : SoundFile.Write(new(Array.ConvertAll(samples, static sample => (short)MathF.Round(sample * short.MaxValue)), Signal.Rate, 2));
    }
}
