/*
 * Keeps timers in three tables, by second, once and by minute, and advances them with the clock.
 * Additions and removals are queued and carried out at the start of Update, so a call made during
 * the walk over a table does not change that table. Removals go before arrivals, which lets a
 * number be removed and added again between two updates. Without focus the queues are still worked
 * off, but no timer advances.
 */
namespace GameFramework;

/// <summary>The timers on the time of frames. What comes or goes does so at the next update.</summary>
internal sealed class FrameTimers
{
    private readonly Dictionary<int, OnceTimer> seconds = [];
    private readonly Dictionary<int, OnceTimer> once = [];
    private readonly Dictionary<int, OnceTimer> minutes = [];
    private readonly List<(Dictionary<int, OnceTimer> Table, OnceTimer Timer)> arriving = [];
    private readonly HashSet<int> leaving = [];

    /// <param name="onEverySecond">Called each second until the timer ends.</param>
    public void AddOnce(int id, float duration, bool useTimeScale, Action? onComplete, Action<float>? onTick, Action? onEverySecond)
    {
        arriving.Add((once, new(id, duration, useTimeScale, repeat: false, onComplete, onTick)));
        // Both timers share the number, so the end of the once timer, or one Remove, takes away
        // both.
        if (onEverySecond != null) AddEverySecond(id, useTimeScale, onEverySecond);
    }

    public void AddEverySecond(int id, bool useTimeScale, Action action) =>
        arriving.Add((seconds, new(id, 1, useTimeScale, repeat: true, action)));

    public void AddEveryMinute(int id, bool useTimeScale, Action action) =>
        arriving.Add((minutes, new(id, 60, useTimeScale, repeat: true, action)));

    /// <summary>One that has not joined yet never does.</summary>
    public void Remove(int id)
    {
        // Drops only what is queued so far; a timer added under this number after the call still
        // joins.
        arriving.RemoveAll(one => one.Timer.Id == id);
        leaving.Add(id);
    }

    public void Update(Clock clock, bool hasFocus)
    {
        foreach (int id in leaving)
        {
            seconds.Remove(id);
            once.Remove(id);
            minutes.Remove(id);
        }
        leaving.Clear();
        // Throws when the table still holds that number, though one number may stand in several
        // tables.
        foreach ((Dictionary<int, OnceTimer> table, OnceTimer timer) in arriving) table.Add(timer.Id, timer);
        arriving.Clear();
        if (!hasFocus) return;
        // Seconds go before once, so a timer's every-second partner still advances in the frame in
        // which the timer completes.
        foreach (OnceTimer timer in seconds.Values) timer.Advance(clock);
        foreach (OnceTimer timer in once.Values)
        {
            timer.Advance(clock);
            // Only marked here; the next Update removes the number from all three tables.
            if (timer.IsComplete) leaving.Add(timer.Id);
        }
        foreach (OnceTimer timer in minutes.Values) timer.Advance(clock);
    }

    public void Clear()
    {
        seconds.Clear();
        once.Clear();
        minutes.Clear();
        arriving.Clear();
        leaving.Clear();
    }
}
