namespace GameFramework;

/// <summary>The timers on the framework's calendar: they run on while the game is paused or away.</summary>
internal sealed class WallTimers
{
    private readonly Dictionary<int, (CompleteHandler Handler, double Deadline)> countdowns = [];
    private readonly List<int> walked = [];
    private readonly EveryTimers seconds = new(1000), milliseconds = new(1), minutes = new(60_000);

    public void AddCountdown(int id, double deadline, CompleteHandler handler) => countdowns[id] = (handler, deadline);

    public void AddEverySecond(int id, EveryHandle handle, int steps = 1, double? deadline = null) => seconds.Add(id, handle, steps, deadline);

    public void AddEveryMillisecond(int id, EveryHandle handle, int steps = 1, double? deadline = null) =>
        milliseconds.Add(id, handle, steps, deadline);

    /// <summary>The first handler's minute begins now.</summary>
    public void AddEveryMinute(int id, EveryHandle handle, int steps, double now)
    {
        if (minutes.Count == 0) minutes.LastTick = now;
        minutes.Add(id, handle, steps, deadline: null);
    }

    public void Remove(int id)
    {
        countdowns.Remove(id);
        seconds.Remove(id);
        milliseconds.Remove(id);
        minutes.Remove(id);
    }

    /// <summary>Has the next update begin a new second.</summary>
    public void RestartSeconds() => seconds.LastTick = 0;

    public void Update(double now)
    {
        if (countdowns.Count > 0) CompleteCountdowns(now);
        if (seconds.Passed(now) >= 1000) seconds.Pass(now);
        if (milliseconds.Passed(now) > 0) milliseconds.Pass(now);
        if (minutes.Passed(now) >= 60_000 && minutes.Count > 0) minutes.Pass(now);
    }

    public void Clear()
    {
        countdowns.Clear();
        seconds.Clear();
        milliseconds.Clear();
        minutes.Clear();
    }

    private void CompleteCountdowns(double now)
    {
        walked.Clear();
        walked.AddRange(countdowns.Keys);
        foreach (int id in walked)
        {
            if (!countdowns.TryGetValue(id, out (CompleteHandler Handler, double Deadline) due) || now < due.Deadline) continue;
            Remove(id);
            due.Handler(id);
        }
    }
}
