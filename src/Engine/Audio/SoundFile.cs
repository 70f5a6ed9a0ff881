using System.IO.Compression;
using System.Runtime.InteropServices;
using Engine.Assets;

namespace Engine.Audio;

/// <summary>
/// The form in which short sounds are packed, without loss: moments, rate, channels, and the deflated samples, of each only
/// how far it misses the line through the two before it. That is a third of their size, and undone before anybody could hear a delay.
/// </summary>
public static class SoundFile
{
    private const int Head = 12;

    public static byte[] Write(AudioClip clip)
    {
        var file = new MemoryStream();
        file.Write(MemoryMarshal.AsBytes([clip.Frames, clip.Rate, clip.Channels]));
        short[] misses = [.. clip.Samples];
        for (int i = misses.Length - 1; i >= 0; i--) misses[i] -= Guess(clip.Samples, i, clip.Channels);
        using (var deflated = new DeflateStream(file, CompressionLevel.SmallestSize, leaveOpen: true)) deflated.Write(MemoryMarshal.AsBytes<short>(misses));
        return file.ToArray();
    }

    /// <summary>Reads how long it is and no more; its samples follow when somebody is to hear them.</summary>
    internal static AudioClip Read(AssetFile file)
    {
        int[] head = [.. MemoryMarshal.Cast<byte, int>(file.ReadStart(Head))];
        return new(head[0], head[1], head[2], () => file.DecodeOrReport(() => Decode(file.Bytes, head[0], head[2]), () => new short[head[0] * head[2]]));
    }

    private static short[] Decode(byte[] file, int frames, int channels)
    {
        var samples = new short[frames * channels];
        using (var deflated = new DeflateStream(new MemoryStream(file, Head, file.Length - Head), CompressionMode.Decompress))
            deflated.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        for (int i = 0; i < samples.Length; i++) samples[i] += Guess(samples, i, channels);
        return samples;
    }

    private static short Guess(short[] samples, int at, int channels) =>
        at < 2 * channels ? (short)0 : (short)(2 * samples[at - channels] - samples[at - 2 * channels]);
}
