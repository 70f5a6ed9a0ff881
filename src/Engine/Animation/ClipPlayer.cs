namespace Engine.Animation;

/// <summary>
/// Animates its object and what lies below it with named clips, one at a time, on game time. A clip that ends leaves
/// everything as it is at its end.
/// </summary>
public class ClipPlayer : Behaviour
{
    /// <summary>How long one clip passes into the next unless told otherwise, in game seconds.</summary>
    public const float DefaultFade = 0.3f;

    private readonly Dictionary<string, ClipTarget?> targets = [];
    private readonly Dictionary<string, float> speeds = [];
    private readonly Queue<Clip> waiting = [];
    private ClipRun? run;
    private float time, fade, faded;
    private bool loops;

    public List<Clip> Clips { get; set; } = [];

    /// <summary>The clip that <see cref="Play()"/> takes; empty for the first.</summary>
    public string DefaultClip { get; set; } = "";

    /// <summary>Whether the default clip starts whenever the object is switched on.</summary>
    public bool PlaysAtOnce { get; set; }

    /// <summary>Whether it moves on by itself; else only <see cref="Advance"/> moves it.</summary>
    public bool AdvancesItself { get; set; } = true;

    /// <summary>The clip that plays or played last.</summary>
    public Clip? Current => run?.Clip;

    public bool IsPlaying { get; private set; }

    /// <summary>A clip that does not loop has reached its end.</summary>
    public event Action<Clip>? Ended;

    public bool Has(string name) => Find(name) != null;

    /// <summary>Game seconds of one run at speed 1.</summary>
    public float LengthOf(string name) => Need(name).Length;

    /// <summary>Changes the pace of one clip.</summary>
    public void SetSpeed(string name, float speed) => speeds[Need(name).Name] = speed;

    /// <summary>Plays the default clip from its start.</summary>
    public void Play()
    {
        if (Clips.Count > 0) Play(DefaultClip == "" ? Clips[0].Name : DefaultClip);
    }

    /// <summary>Plays a clip from its start, without passing over from the present one.</summary>
    public void Play(string name) => CrossFade(name, 0);

    /// <summary>Plays a clip from its start, passing over from where the present one stands; at once when none plays.</summary>
    public void CrossFade(string name, float seconds = DefaultFade)
    {
        Clip clip = Need(name);
        waiting.Clear();
        Start(clip, IsPlaying ? seconds : 0, clip.Loops);
    }

    /// <summary>Plays a clip when the present one and those that wait already have ended.</summary>
    public void Queue(string name)
    {
        if (IsPlaying) waiting.Enqueue(Need(name));
        else Play(name);
    }

    /// <summary>Leaves everything where it is.</summary>
    public void Stop()
    {
        IsPlaying = false;
        waiting.Clear();
    }

    /// <summary>Moves on by some game seconds.</summary>
    public void Advance(float seconds)
    {
        if (!IsPlaying) return;
        Clip clip = run!.Clip;
        faded += seconds;
        time += seconds / Motion.GameSecondsPerSecond * speeds.GetValueOrDefault(clip.Name, 1);
        while (loops && time >= clip.Seconds && clip.Seconds > 0)
        {
            run.RunCues(clip.Seconds);
            run.Rewind();
            time -= clip.Seconds;
        }
        ShowNow();
        if (loops || time < clip.Seconds || run.Clip != clip) return;
        IsPlaying = false;
        Ended?.Invoke(clip);
        if (!IsPlaying && waiting.TryDequeue(out Clip? next)) Start(next, 0, next.Loops);
    }

    /// <summary>The object at a path below this one; null, with a line in the log, when there is none.</summary>
    internal SceneObject? Target(string path) => FindTarget(path)?.Object;

    protected override void OnEnable()
    {
        if (PlaysAtOnce) Play();
    }

    protected override void OnDisable() => Stop();

    protected override void OnFrame()
    {
        if (AdvancesItself) Advance(Game.Clock.Delta);
    }

    private protected void Start(Clip clip, float fadeSeconds, bool looping)
    {
        (time, fade, faded, loops, IsPlaying) = (0, fadeSeconds, 0, looping, true);
        run = new(this, clip, FindTarget);
        ShowNow();
    }

    private protected Clip Need(string name) => Find(name)
        ?? throw new ArgumentException($"{Object.Path} has no clip '{name}'. It has {string.Join(", ", Clips.Select(static clip => clip.Name))}.");

    private void ShowNow()
    {
        float now = loops ? time : Math.Min(time, run!.Clip.Seconds);
        run!.Show(now, fade > 0 ? Math.Min(1, faded / fade) : 1);
        run.RunCues(now);
    }

    private Clip? Find(string name) => Clips.Find(clip => clip.Name == name);

    private ClipTarget? FindTarget(string path)
    {
        if (targets.TryGetValue(path, out ClipTarget? known) && known != null && known.Object.Exists()) return known;
        SceneObject? found = path == "" ? Object : Transform.Find(path)?.Object;
        if (found == null) Log.Error($"{Object.Path} has no '{path}' for its clips to move.");
        return targets[path] = found == null ? null : new(found);
    }
}
