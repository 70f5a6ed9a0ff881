namespace Engine.Audio;

/// <summary>Everything that sounds in one game.</summary>
public sealed class AudioScene
{
    private readonly Clock clock;
    private readonly List<AudioSource> sounding = [];
    private float volume = 1;

    internal AudioScene(Clock clock) => this.clock = clock;

    /// <summary>Loudness of everything, from 0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            foreach (AudioSource source in sounding) source.Mix();
        }
    }

    /// <summary>Null is silence. What sounds already is handed to a new device.</summary>
    public IAudioDevice? Device
    {
        get;
        set
        {
            foreach (AudioSource source in sounding) source.Leave(field);
            field = value;
            foreach (AudioSource source in sounding) source.Join(field);
        }
    }

    /// <summary>The sources that sound now or are paused.</summary>
    public IReadOnlyList<AudioSource> Sounding => sounding;

    /// <summary>A source begins its clip, from the start or from wherever it was told to.</summary>
    public event Action<AudioSource>? Played;

    internal List<AudioListener> Listeners { get; } = [];

    internal double Now => clock.RealNow;

    internal void Add(AudioSource source)
    {
        sounding.Add(source);
        source.Join(Device);
        Played?.Invoke(source);
    }

    internal void Remove(AudioSource source)
    {
        if (sounding.Remove(source)) source.Leave(Device);
    }

    /// <summary>Lets go of a source that came to its end by itself.</summary>
    internal void End(AudioSource source)
    {
        sounding.Remove(source);
        source.End();
    }

    /// <summary>Moves positioned sounds with their objects, and lets go of those that came to their end.</summary>
    internal void Step()
    {
        for (int i = sounding.Count - 1; i >= 0; i--)
        {
            AudioSource source = sounding[i];
            if (source.HasEnded) End(source);
            else if (source.IsPositioned) source.Follow(clock.RealDelta);
        }
    }
}
