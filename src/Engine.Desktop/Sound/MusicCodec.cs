using Concentus;
using Concentus.Enums;
using Engine.Audio;

namespace Engine.Desktop.Sound;

/// <summary>Packs music with Opus, which keeps a tenth of it and sounds the same.</summary>
public static class MusicCodec
{
    /// <summary>Packets after which a decoder has forgotten with which one it began.</summary>
    internal const int Warmth = 8;

    private const int BitsPerSecond = 96_000, LargestPacket = 1275;

    /// <summary>The system's own codec would make other bytes of the same music.</summary>
    static MusicCodec() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    /// <param name="loop">Left and right by turns. Its end leads on into its start.</param>
    public static Music Pack(ReadOnlySpan<float> loop)
    {
        using IOpusEncoder encoder = OpusCodecFactory.CreateEncoder(Music.Rate, 2, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = BitsPerSecond;
        int frames = loop.Length / 2, lead = Warmth * Music.PacketFrames + encoder.Lookahead;
        var packets = new byte[(lead + frames) / Music.PacketFrames + 1][];
        var part = new float[Music.PacketFrames * 2];
        var packet = new byte[LargestPacket];
        int next = loop.Length - Warmth * part.Length % loop.Length;
        for (int i = 0; i < packets.Length; i++)
        {
            foreach (ref float sample in part.AsSpan())
            {
                if (next == loop.Length) next = 0;
                sample = loop[next++];
            }
            packets[i] = packet[..encoder.Encode(part, Music.PacketFrames, packet, packet.Length)];
        }
        return new(frames, lead, packets);
    }

    internal static IOpusDecoder Decoder() => OpusCodecFactory.CreateDecoder(Music.Rate, 2);
}
