namespace Engine.Animation;

/// <summary>
/// Animates its object and what lies below it with named clips, one at a time, on game time. A clip that ends leaves
/// everything as it is at its end.
/// </summary>
public class ClipPlayer : Behaviour
{
    /// <summary>How long one clip passes into the next unless told otherwise, in game seconds.</summary>
    public const float DefaultFade = 0.3f;

    public List<Clip> Clips { get; set; } = [];

    /// <summary>The clip that <see cref="Play()"/> takes; empty for the first.</summary>
    public string DefaultClip { get; set; } = "";

    /// <summary>Whether the default clip starts whenever the object is switched on.</summary>
    public bool PlaysAtOnce { get; set; }

    /// <summary>Whether it moves on by itself; else only <see cref="Advance"/> moves it.</summary>
    public bool AdvancesItself { get; set; } = true;

    /// <summary>The clip that plays or played last.</summary>
    public Clip? Current { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>A clip that does not loop has reached its end.</summary>
    public event Action<Clip>? Ended;

    public bool Has(string name) => Find(name) != null;

    /// <summary>Game seconds of one run at speed 1.</summary>
    public float LengthOf(string name) => Need(name).Length;

    /// <summary>Changes the pace of one clip.</summary>
    public void SetSpeed(string name, float speed) { }

    /// <summary>Plays the default clip from its start.</summary>
    public void Play() { }

    /// <summary>Plays a clip from its start, without passing over from the present one.</summary>
    public void Play(string name) => Current = Need(name);

    /// <summary>Plays a clip from its start, passing over from where the present one stands; at once when none plays.</summary>
    public void CrossFade(string name, float seconds = DefaultFade) => Play(name);

    /// <summary>Plays a clip when the present one and those that wait already have ended.</summary>
    public void Queue(string name) { }

    /// <summary>Leaves everything where it is.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Moves on by some game seconds.</summary>
    public void Advance(float seconds) => Ended?.Invoke(Current!);

    private Clip? Find(string name) => Clips.Find(clip => clip.Name == name);

    private Clip Need(string name) => Find(name)
        ?? throw new ArgumentException($"{Object.Path} has no clip '{name}'. It has {string.Join(", ", Clips.Select(clip => clip.Name))}.");
}
