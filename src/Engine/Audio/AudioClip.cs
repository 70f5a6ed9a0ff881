using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine.Audio;

/// <summary>A sound in memory: samples of 16 bits, the channels of one moment side by side.</summary>
public sealed class AudioClip : Thing
{
    private readonly Lazy<short[]> samples;

    public AudioClip(short[] samples, int rate, int channels) : this(samples.Length / Math.Max(1, channels), rate, channels, () => samples) => _ = Samples;

    /// <summary>A sound whose samples are decoded when somebody first needs them; any thread may.</summary>
    public AudioClip(int frames, int rate, int channels, Func<short[]> load)
    {
        if (rate <= 0 || channels is not (1 or 2)) throw new ArgumentException($"A sound has one or two channels and a rate, not {channels} at {rate} Hz.");
        (Frames, Rate, Channels, samples) = (frames, rate, channels, new(load));
    }

    /// <summary>Moments a second.</summary>
    public int Rate { get; }

    public int Channels { get; }

    /// <summary>How many moments it has.</summary>
    public int Frames { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / Rate;

    public short[] Samples => samples.Value;

    public override long MemorySize => Frames * Channels * 2L;

    /// <summary>Whether <see cref="Samples"/> come at once.</summary>
    public bool IsDecoded => samples.IsValueCreated;

    /// <summary>Reads a WAV file with one or two channels, in whole numbers of 8 to 32 bits or in floats.</summary>
    public static AudioClip ReadWave(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !Is(file, "RIFF") || !Is(file[8..], "WAVE")) throw new InvalidDataException("This is no WAV file.");
        int kind = 0, channels = 0, rate = 0, bits = 0;
        for (ReadOnlySpan<byte> rest = file[12..]; rest.Length >= 8;)
        {
            uint declared = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            ReadOnlySpan<byte> chunk = rest[8..][..(int)Math.Min(declared, rest.Length - 8)];
            if (Is(rest, "fmt "))
            {
                if (chunk.Length < 16) throw new InvalidDataException("The WAV file does not say what it holds.");
                kind = BinaryPrimitives.ReadUInt16LittleEndian(chunk);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(chunk[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(chunk[14..]);
                if (kind == 0xFFFE && chunk.Length >= 26) kind = BinaryPrimitives.ReadUInt16LittleEndian(chunk[24..]);
            }
            else if (Is(rest, "data"))
            {
                if (chunk.Length < declared) throw new InvalidDataException("The WAV file is cut off.");
                return new(Decode(chunk, kind, bits), rate, channels);
            }
            rest = rest[Math.Min(rest.Length, 8 + chunk.Length + (chunk.Length & 1))..];
        }
        throw new InvalidDataException("The WAV file holds no sound.");
    }

    private static short[] Decode(ReadOnlySpan<byte> data, int kind, int bits)
    {
        const int whole = 1, real = 3;
        if (kind == whole && bits == 16 && BitConverter.IsLittleEndian) return MemoryMarshal.Cast<byte, short>(data).ToArray();
        var samples = new short[data.Length / Math.Max(1, bits / 8)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (kind, bits) switch
            {
                (whole, 8) => (short)(data[i] - 128 << 8),
                (whole, 16) => BinaryPrimitives.ReadInt16LittleEndian(data[(i * 2)..]),
                (whole, 24) => BinaryPrimitives.ReadInt16LittleEndian(data[(i * 3 + 1)..]),
                (whole, 32) => BinaryPrimitives.ReadInt16LittleEndian(data[(i * 4 + 2)..]),
                (real, 32) => (short)(Math.Clamp(BinaryPrimitives.ReadSingleLittleEndian(data[(i * 4)..]), -1, 1) * short.MaxValue),
                _ => throw new InvalidDataException($"A WAV file of kind {kind} with {bits} bits cannot be read; save it with 16 bits."),
            };
        return samples;
    }

    private static bool Is(ReadOnlySpan<byte> at, string mark) => at.Length >= 4 && Encoding.ASCII.GetString(at[..4]) == mark;
}
