namespace Engine;

/// <summary>Tweens, pauses and calls one after another or side by side, played as one tween.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> parts = [];
    private float lastStart;
    private double at;
    private int run;

    private sealed class Part(float start, Tween? tween, Action? call)
    {
        public readonly float Start = start;
        public readonly Tween? Tween = tween;
        public readonly Action? Call = call;
        public bool IsDone;
    }

    public Sequence() : base(0)
    {
        SetEase(Engine.Ease.Linear);
        Start(this);
    }

    /// <summary>Plays a tween after all that is there.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Plays a tween together with the last one that was added.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float seconds, Tween tween)
    {
        GameHost.Current.Tweens.Release(tween);
        parts.Add(new(seconds, tween, null));
        lastStart = seconds;
        Duration = Math.Max(Duration, seconds + tween.TotalSeconds);
        return this;
    }

    public Sequence AppendPause(float seconds)
    {
        Duration += seconds;
        return this;
    }

    public Sequence AppendCall(Action call)
    {
        parts.Add(new(Duration, null, call));
        return this;
    }

    private protected override void Begin() => Rewind(0);

    private protected override void Run(int number)
    {
        if (number == run) return;
        Apply(1);
        Rewind(number);
    }

    private void Rewind(int number)
    {
        (run, at) = (number, 0);
        foreach (Part part in parts)
        {
            part.IsDone = false;
            part.Tween?.Restart();
        }
    }

    private protected override void Apply(float share)
    {
        double now = share * Duration;
        foreach (Part part in parts)
        {
            if (part.IsDone || part.Start > now) continue;
            if (part.Tween is { } tween)
            {
                tween.Step((float)(now - Math.Max(at, part.Start)));
                part.IsDone = tween.IsDone;
            }
            else
            {
                part.IsDone = true;
                part.Call!();
            }
        }
        at = now;
    }
}
