namespace Engine.Audio;

/// <summary>
/// Makes voices audible. Both calls come on the game's thread, at the moment in which the game asks for the sound; neither
/// may wait. The game keeps its own count of time and runs the same with or without a device.
/// </summary>
public interface IAudioDevice
{
    /// <summary>A clip begins to sound. The voice's values may change from then on: read them anew for every piece that is mixed.</summary>
    void Start(Voice voice);

    /// <summary>
    /// Cuts a voice off, best within a few milliseconds so that it does not click. One that comes to its end by itself is not
    /// stopped: let it ring out.
    /// </summary>
    void Stop(Voice voice);
}

/// <summary>One sounding of a clip. The device reads it from its own thread.</summary>
public sealed class Voice
{
    internal Voice(AudioClip clip, float from) => (Clip, From) = (clip, from);

    public AudioClip Clip { get; }

    /// <summary>The second of the clip at which it begins.</summary>
    public float From { get; }

    /// <summary>Whether it goes on from the clip's start when it reaches the end.</summary>
    public bool Loops { get; internal set; }

    /// <summary>While true it keeps its place in silence.</summary>
    public bool IsPaused { get; internal set; }

    /// <summary>Speed, and with it the height of the tone; 1 leaves the clip as it is.</summary>
    public float Pitch { get; internal set; } = 1;

    /// <summary>Loudness in the left and the right ear; 1 leaves the clip as it is.</summary>
    public float Left { get; internal set; }

    public float Right { get; internal set; }
}
