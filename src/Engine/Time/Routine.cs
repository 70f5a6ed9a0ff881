using System.Collections;

namespace Engine;

/// <summary>
/// Work that goes on over several frames. Its first part runs inside the call that starts it. It ends with its owner: when
/// that is destroyed, or its object is switched off. An exception is logged and ends only this routine; a routine that
/// waits for it goes on.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> steps = new();

    internal Routine(Behaviour? owner, IEnumerator steps)
    {
        Owner = owner;
        this.steps.Push(steps);
    }

    public bool IsDone { get; private set; }

    internal Behaviour? Owner { get; }

    internal object? Waiting { get; private set; }

    private int waitingSince;

    /// <summary>Ends it where it stands; what it runs at this moment is finished first.</summary>
    public void Stop()
    {
        IsDone = true;
        Waiting = null;
    }

    /// <summary>Whether it may go on: at the end of the frame for the one wait that asks for it, else on a later frame than it stopped in.</summary>
    internal bool IsReady(Clock clock, bool endOfFrame)
    {
        if (ReferenceEquals(Waiting, Wait.EndOfFrame)) return endOfFrame;
        if (endOfFrame || clock.Frame == waitingSince) return false;
        return Waiting switch
        {
            Wait wait => wait.IsOver(clock),
            Routine other => other.IsDone,
            Task task => task.IsCompleted,
            _ => true,
        };
    }

    /// <summary>Runs up to the next wait.</summary>
    internal void Advance(Clock clock)
    {
        waitingSince = clock.Frame;
        while (!IsDone)
        {
            bool more;
            try
            {
                if (Waiting is Task { IsFaulted: true } failed) Log.Exception(failed.Exception!.GetBaseException());
                more = steps.Peek().MoveNext();
            }
            catch (Exception error)
            {
                Log.Exception(error);
                more = false;
            }
            if (IsDone) break;
            if (!more)
            {
                steps.Pop();
                if (steps.Count > 0) continue;
                Stop();
                break;
            }
            Waiting = steps.Peek().Current;
            if (Waiting is not IEnumerator inner) break;
            Waiting = null;
            steps.Push(inner);
        }
    }
}

/// <summary>All routines of a game, resumed in the order in which they were started.</summary>
internal sealed class RoutineList(Clock clock)
{
    private readonly List<Routine> routines = [];

    public int Count => routines.Count;

    public Routine Start(Behaviour? owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        routine.Advance(clock);
        if (!routine.IsDone) routines.Add(routine);
        return routine;
    }

    /// <summary>Resumes what is ready. What is started meanwhile has run its first part and waits for the next time.</summary>
    public void Run(bool endOfFrame)
    {
        int count = routines.Count;
        bool ended = false;
        for (int i = 0; i < count; i++)
        {
            Routine routine = routines[i];
            if (!routine.IsDone && IsReady(routine, endOfFrame)) routine.Advance(clock);
            ended |= routine.IsDone;
        }
        if (ended) routines.RemoveAll(static routine => routine.IsDone);
    }

    public void StopAll(Behaviour owner)
    {
        foreach (Routine routine in routines)
            if (routine.Owner == owner) routine.Stop();
    }

    public void Clear() => routines.Clear();

    private bool IsReady(Routine routine, bool endOfFrame)
    {
        try
        {
            return routine.IsReady(clock, endOfFrame);
        }
        catch (Exception error) // a condition of the game's own
        {
            Log.Exception(error);
            routine.Stop();
            return false;
        }
    }
}
