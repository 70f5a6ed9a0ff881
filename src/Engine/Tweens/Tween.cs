using System.Numerics;

namespace Engine;

/// <summary>
/// A value on its way. It starts from where the value is when its delay is over, runs on game time with an out-quad ease
/// unless told otherwise, and ends quietly when what it moves is destroyed. Starting another one does not end it.
/// </summary>
public abstract class Tween
{
    private Thing? target;
    private Ease ease = Engine.Ease.OutQuad;
    private Action? onStep, onDone;
    private int loops = 1;
    private bool isYoyo, isKept, hasBegun;
    private float delay;
    private double elapsed;

    private protected Tween(float seconds) => Duration = Math.Max(0, seconds);

    /// <summary>Seconds of one run, without the delay.</summary>
    public float Duration { get; private protected set; }

    /// <summary>Whether it has reached its end or was killed.</summary>
    public bool IsDone { get; private set; }

    public bool IsPaused { get; private set; }

    internal object? Tag { get; private set; }

    internal bool IsOnRealTime { get; private set; }

    internal int CreatedIn { get; set; }

    /// <summary>Whether it is over for good and can be forgotten.</summary>
    internal bool IsFinished => IsDone && !isKept || IsKilled;

    /// <summary>Until it is over, with its delay; an endless one counts once.</summary>
    internal float TotalSeconds => delay + Duration * Math.Max(1, loops);

    internal bool IsBoundTo(object thing) => ReferenceEquals(target, thing);

    private bool IsKilled { get; set; }

    public Tween SetEase(Ease value)
    {
        ease = value;
        return this;
    }

    public Tween SetDelay(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Runs it several times, or for ever with -1.</summary>
    /// <param name="yoyo">Whether every second run goes backwards.</param>
    public Tween SetLoops(int count, bool yoyo = false)
    {
        (loops, isYoyo) = (count, yoyo);
        return this;
    }

    /// <summary>Makes it run while the game's time stands still.</summary>
    public Tween OnRealTime()
    {
        IsOnRealTime = true;
        return this;
    }

    /// <summary>Names it, so that <see cref="KillAll"/> finds it.</summary>
    public Tween SetTag(object tag)
    {
        Tag = tag;
        return this;
    }

    /// <summary>Ties it to a thing: it ends quietly when that is destroyed, and <see cref="KillAll"/> finds it by it.</summary>
    public Tween Bind(Thing thing)
    {
        target = thing;
        return this;
    }

    /// <summary>Keeps it when it is done, so that it can be restarted.</summary>
    public Tween Keep()
    {
        isKept = true;
        return this;
    }

    public Tween OnStep(Action action)
    {
        onStep += action;
        return this;
    }

    /// <summary>Called when it reaches its end by itself or by <see cref="Finish"/>, not when it is killed.</summary>
    public Tween OnDone(Action action)
    {
        onDone += action;
        return this;
    }

    public void Pause() => IsPaused = true;

    public void Play() => IsPaused = false;

    /// <summary>Plays it from its start, unless it was killed.</summary>
    public void Restart() => (elapsed, IsDone, hasBegun, IsPaused) = (0, IsKilled, false, false);

    /// <summary>Stops it where it is.</summary>
    public void Kill() => IsDone = IsKilled = true;

    /// <summary>Puts the value at its end now.</summary>
    public void Finish()
    {
        if (IsDone) return;
        if (!hasBegun) Begin();
        hasBegun = true;
        Apply(isYoyo && loops % 2 == 0 ? 0 : 1);
        End();
    }

    /// <summary>Kills all tweens with a tag or bound to a thing.</summary>
    public static void KillAll(object tagOrThing) => GameHost.Current.Tweens.KillAll(tagOrThing);

    /// <summary>Takes note of where the value is.</summary>
    private protected abstract void Begin();

    /// <summary>Puts the value to a share of its way.</summary>
    private protected abstract void Apply(float share);

    /// <summary>Moves on by some seconds.</summary>
    internal void Step(float seconds)
    {
        if (IsDone || IsPaused) return;
        if (target is { IsDestroyed: true })
        {
            Kill();
            return;
        }
        elapsed += seconds;
        double time = elapsed - delay;
        if (time < 0) return;
        if (!hasBegun)
        {
            hasBegun = true;
            Begin();
        }
        double runs = Duration > 0 ? time / Duration : double.PositiveInfinity;
        bool isOver = loops >= 0 && runs >= loops;
        if (isOver) runs = loops;
        else if (double.IsInfinity(runs)) runs = 1; // an endless loop of no length stands at its end
        double run = Math.Floor(runs), share = runs - run;
        if (share == 0 && runs > 0 && isOver) (run, share) = (run - 1, 1);
        Run((int)run);
        Apply(ease.At((float)(isYoyo && (long)run % 2 == 1 ? 1 - share : share)));
        onStep?.Invoke();
        if (isOver) End();
    }

    /// <summary>Told which run it is in, before each step.</summary>
    private protected virtual void Run(int number) { }

    private void End()
    {
        IsDone = true;
        onDone?.Invoke();
    }

    // ---- what can be moved

    /// <summary>Hands out every value between two numbers.</summary>
    public static Tween Value(float from, float to, float seconds, Action<float> set) =>
        Start(new Tween<float>(() => from, set, to, seconds, Lerp));

    public static Tween<float> To(Func<float> get, Action<float> set, float end, float seconds) => Start(new Tween<float>(get, set, end, seconds, Lerp));

    public static Tween<Vector2> To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        Start(new Tween<Vector2>(get, set, end, seconds, static (a, b, t) => a + (b - a) * t));

    public static Tween<Vector3> To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        Start(new Tween<Vector3>(get, set, end, seconds, static (a, b, t) => a + (b - a) * t));

    public static Tween<Color> To(Func<Color> get, Action<Color> set, Color end, float seconds) =>
        Start(new Tween<Color>(get, set, end, seconds, Color.Lerp));

    /// <summary>Turns the shortest way.</summary>
    public static Tween<Quaternion> To(Func<Quaternion> get, Action<Quaternion> set, Quaternion end, float seconds) =>
        Start(new Tween<Quaternion>(get, set, end, seconds, Turn));

    /// <summary>Calls back after some seconds.</summary>
    public static Tween After(float seconds, Action action) => Value(0, 1, seconds, static _ => { }).OnDone(action);

    internal static T Start<T>(T tween) where T : Tween
    {
        GameHost.Current.Tweens.Add(tween);
        return tween;
    }

    private static float Lerp(float a, float b, float t) => a + (b - a) * t;

    private static Quaternion Turn(Quaternion a, Quaternion b, float t)
    {
        if (t is >= 0 and <= 1) return Quaternion.Slerp(a, b, t);
        // Overshooting eases go on about the same axis.
        Quaternion way = Quaternion.Normalize(b * Quaternion.Inverse(a));
        if (way.W < 0) way = -way;
        float half = MathF.Acos(Math.Clamp(way.W, -1, 1));
        if (half < 1e-6f) return b;
        Vector3 axis = new Vector3(way.X, way.Y, way.Z) / MathF.Sin(half);
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), 2 * half * t) * a;
    }
}

/// <summary>A tween whose ends can be changed; a change counts from the next <see cref="Tween.Restart"/> or, before it began, at once.</summary>
public sealed class Tween<T> : Tween
{
    private readonly Func<T> get;
    private readonly Action<T> set;
    private readonly Func<T, T, float, T> between;
    private T start = default!;
    private Func<T>? fixedStart;

    internal Tween(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> between) : base(seconds) =>
        (this.get, this.set, End, this.between) = (get, set, end, between);

    public T End { get; set; }

    /// <summary>Starts from this value instead of the present one.</summary>
    public Tween<T> From(T value)
    {
        fixedStart = () => value;
        return this;
    }

    public Tween<T> Change(T end, float seconds)
    {
        (End, Duration) = (end, Math.Max(0, seconds));
        return this;
    }

    private protected override void Begin() => start = (fixedStart ?? get)();

    private protected override void Apply(float share) => set(share == 1 ? End : between(start, End, share));
}
