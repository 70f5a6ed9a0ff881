using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;
using Engine.Assets;

namespace Engine.Audio;

/// <summary>A WAV file with one or two channels, in whole numbers of 8 to 32 bits or in floats.</summary>
internal sealed class WaveFile
{
    /// <summary>Enough bytes to find the samples in every file that is not made to be odd.</summary>
    private const int HeadSize = 4096;

    private const int Whole = 1, Real = 3, Extended = 0xFFFE;

    private readonly int kind, channels, rate, bits, start, length;

    /// <param name="head">The file's first bytes.</param>
    /// <param name="fileLength">How many it has in all.</param>
    private WaveFile(ReadOnlySpan<byte> head, long fileLength)
    {
        if (head.Length < 12 || !Is(head, "RIFF") || !Is(head[8..], "WAVE")) throw new InvalidDataException("This is no WAV file.");
        for (long at = 12; at + 8 <= head.Length;)
        {
            ReadOnlySpan<byte> chunk = head[(int)at..];
            uint declared = BinaryPrimitives.ReadUInt32LittleEndian(chunk[4..]);
            if (Is(chunk, "fmt "))
            {
                ReadOnlySpan<byte> format = chunk[8..][..(int)Math.Min(declared, chunk.Length - 8)];
                if (format.Length < 16) throw new InvalidDataException("The WAV file does not say what it holds.");
                kind = BinaryPrimitives.ReadUInt16LittleEndian(format);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(format[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(format[14..]);
                if (kind == Extended && format.Length >= 26) kind = BinaryPrimitives.ReadUInt16LittleEndian(format[24..]);
            }
            else if (Is(chunk, "data"))
            {
                if (declared > fileLength - at - 8) throw new InvalidDataException("The WAV file is cut off.");
                (start, length) = ((int)at + 8, (int)declared);
                return;
            }
            at += 8 + declared + (declared & 1);
        }
        throw new InvalidDataException("The WAV file holds no sound.");
    }

    public static AudioClip Read(ReadOnlySpan<byte> file)
    {
        var wave = new WaveFile(file, file.Length);
        return new(wave.Decode(file), wave.rate, wave.channels);
    }

    /// <summary>Reads how long it is and no more; its samples follow when somebody is to hear them.</summary>
    public static AudioClip Read(AssetFile file)
    {
        var wave = new WaveFile(file.ReadStart(HeadSize, out long fileLength), fileLength);
        int frames = wave.length / Math.Max(1, wave.bits / 8 * wave.channels);
        return new(frames, wave.rate, wave.channels, file.Later(() => wave.Decode(file.Bytes)));
    }

    private short[] Decode(ReadOnlySpan<byte> file)
    {
        ReadOnlySpan<byte> data = file.Slice(start, length);
        if (kind == Whole && bits == 16 && BitConverter.IsLittleEndian) return MemoryMarshal.Cast<byte, short>(data).ToArray();
        var samples = new short[data.Length / Math.Max(1, bits / 8)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (kind, bits) switch
            {
                (Whole, 8) => (short)(data[i] - 128 << 8),
                (Whole, 16) => BinaryPrimitives.ReadInt16LittleEndian(data[(i * 2)..]),
                (Whole, 24) => BinaryPrimitives.ReadInt16LittleEndian(data[(i * 3 + 1)..]),
                (Whole, 32) => BinaryPrimitives.ReadInt16LittleEndian(data[(i * 4 + 2)..]),
                (Real, 32) => (short)(Math.Clamp(BinaryPrimitives.ReadSingleLittleEndian(data[(i * 4)..]), -1, 1) * short.MaxValue),
                _ => throw new InvalidDataException($"A WAV file of kind {kind} with {bits} bits cannot be read; save it with 16 bits."),
            };
        return samples;
    }

    private static bool Is(ReadOnlySpan<byte> at, string mark) => at.Length >= 4 && Encoding.ASCII.GetString(at[..4]) == mark;
}
