namespace Engine.Audio;

/// <summary>A sound in memory: samples of 16 bits, the channels of one moment side by side; or a piece of music in packets.</summary>
public sealed class AudioClip : Thing
{
    private readonly Lazy<short[]> samples;

    public AudioClip(short[] samples, int rate, int channels) : this(samples.Length / Math.Max(1, channels), rate, channels, () => samples) { }

    /// <summary>A sound whose samples are decoded when somebody first needs them; any thread may.</summary>
    public AudioClip(int frames, int rate, int channels, Func<short[]> load)
    {
        if (rate <= 0 || channels is not (1 or 2)) throw new ArgumentException($"A sound has one or two channels and a rate, not {channels} at {rate} Hz.");
        (Frames, Rate, Channels, samples) = (frames, rate, channels, new(load));
    }

    public AudioClip(Music music) : this(music.Frames, Music.Rate, 2, static () => []) => Music = music;

    /// <summary>Moments a second.</summary>
    public int Rate { get; }

    public int Channels { get; }

    /// <summary>How many moments it has.</summary>
    public int Frames { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / Rate;

    /// <summary>Too long to be kept decoded: then there are no <see cref="Samples"/>.</summary>
    public Music? Music { get; }

    public short[] Samples => samples.Value;

    public override long MemorySize => Music?.Packets.Sum(static packet => packet.LongLength) ?? Frames * Channels * 2L;
}
