using System.Numerics;
using Concentus;
using Engine.Audio;

namespace Engine.Desktop.Sound;

/// <summary>The moments of a voice's clip, one after the other. Music is decoded on the way.</summary>
internal sealed class Reel
{
    private readonly Voice voice;
    private readonly Music? music;
    private readonly IOpusDecoder? decoder;

    /// <summary>The samples that are decoded just now: all of a short sound, a packet of music.</summary>
    private readonly short[] part;

    private int at, nextPacket;

    public Reel(Voice voice)
    {
        (this.voice, music) = (voice, voice.Clip.Music);
        (decoder, part) = music == null ? (null, voice.Clip.Samples) : (MusicCodec.Decoder(), new short[Music.PacketFrames * 2]);
        Wind((int)((double)voice.From * voice.Clip.Rate));
    }

    /// <summary>The number of the next moment. It runs on behind the end, where there is silence, unless the voice loops.</summary>
    public int Frame { get; private set; }

    /// <summary>The next moment, left and right.</summary>
    public Vector2 Read()
    {
        if (Frame >= voice.Clip.Frames)
        {
            if (!voice.Loops || voice.Clip.Frames == 0)
            {
                Frame++;
                return default;
            }
            Wind(0);
        }
        Frame++;
        if (at == part.Length) Decode();
        float left = part[at++], right = voice.Clip.Channels == 1 ? left : part[at++];
        return new Vector2(left, right) / 32768;
    }

    private void Wind(int frame)
    {
        Frame = frame;
        if (music == null)
        {
            at = frame * voice.Clip.Channels;
            return;
        }
        nextPacket = (frame + music.Lead) / Music.PacketFrames - MusicCodec.Warmth;
        decoder!.ResetState();
        for (int i = 0; i <= MusicCodec.Warmth; i++) Decode();
        at = (frame + music.Lead) % Music.PacketFrames * 2;
    }

    private void Decode()
    {
        decoder!.Decode(music!.Packets[nextPacket++], part, Music.PacketFrames);
        at = 0;
    }
}
