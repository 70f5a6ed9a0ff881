namespace Engine;

internal enum StepKind { Start, Fixed, Frame, LateFrame, Focus, Pause, Quit }

/// <summary>
/// All enabled behaviours in the order in which they were enabled. One that joins while a step runs takes part from the
/// next step on; one that leaves takes part no more.
/// </summary>
internal sealed class StepList
{
    private readonly List<Behaviour?> behaviours = [];
    private readonly List<Behaviour> unstarted = [];
    private int running;
    private bool hasGaps;

    public int Count => behaviours.Count;

    public void Add(Behaviour behaviour)
    {
        behaviours.Add(behaviour);
        if (!behaviour.IsStarted) unstarted.Add(behaviour);
    }

    public void Remove(Behaviour behaviour)
    {
        int at = behaviours.LastIndexOf(behaviour);
        if (at < 0) return;
        unstarted.Remove(behaviour);
        if (running == 0) behaviours.RemoveAt(at);
        else (behaviours[at], hasGaps) = (null, true);
    }

    /// <summary>Gives new behaviours their first step.</summary>
    public void Start()
    {
        while (unstarted.Count > 0)
        {
            Behaviour next = unstarted[0];
            unstarted.RemoveAt(0);
            next.IsStarted = true;
            Take(next, StepKind.Start);
        }
    }

    public void Run(StepKind kind)
    {
        bool needsStart = kind is StepKind.Fixed or StepKind.Frame or StepKind.LateFrame;
        running++;
        for (int i = 0, count = behaviours.Count; i < count; i++)
            if (behaviours[i] is { } behaviour && (behaviour.IsStarted || !needsStart)) Take(behaviour, kind);
        if (--running > 0 || !hasGaps) return;
        behaviours.RemoveAll(static behaviour => behaviour == null);
        hasGaps = false;
    }

    private static void Take(Behaviour behaviour, StepKind kind)
    {
        try
        {
            behaviour.Take(kind);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
