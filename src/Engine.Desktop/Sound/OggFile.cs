using Engine.Assets;
using Engine.Audio;
using NVorbis;

namespace Engine.Desktop.Sound;

/// <summary>Sounds in Ogg files: a tenth of a WAV file's size, for long music.</summary>
public static class OggFile
{
    /// <summary>Lets the bundles of all games hold them.</summary>
    public static void Register() => AssetFormat.Add("ogg", static file => Read(file.Bytes, file.Later));

    /// <summary>Reads how long it is; its samples follow when somebody is to hear them.</summary>
    public static AudioClip Read(byte[] file) => Read(file, static decode => decode);

    private static AudioClip Read(byte[] file, Func<Func<short[]>, Func<short[]>> later)
    {
        try
        {
            using VorbisReader reader = new(new MemoryStream(file, writable: false));
            return new((int)reader.TotalSamples, reader.SampleRate, reader.Channels, later(() => Decode(file)));
        }
        catch (Exception error) when (error is not InvalidDataException)
        {
            throw new InvalidDataException($"This is no Ogg sound: {error.Message}", error);
        }
    }

    private static short[] Decode(byte[] file)
    {
        using VorbisReader reader = new(new MemoryStream(file, writable: false));
        var samples = new short[reader.TotalSamples * reader.Channels];
        var part = new float[reader.SampleRate * reader.Channels];
        for (int at = 0, count; at < samples.Length && (count = reader.ReadSamples(part, 0, part.Length)) > 0;)
            for (int i = 0; i < count && at < samples.Length; i++) samples[at++] = (short)(Math.Clamp(part[i], -1, 1) * short.MaxValue);
        return samples;
    }
}
