namespace GameFramework;

/// <summary>Handlers that are called every so many seconds, milliseconds or minutes of the framework's calendar.</summary>
/// <param name="unit">Milliseconds of one step of the table.</param>
internal sealed class EveryTimers(int unit)
{
    private readonly Dictionary<int, EveryTimer> timers = [];
    private readonly List<EveryTimer> walked = [];

    /// <summary>When the handlers were last looked at.</summary>
    public double LastTick { get; set; }

    public int Count => timers.Count;

    public void Add(int id, EveryHandle handle, int steps, double? deadline) => timers[id] = new(id, handle, steps, deadline);

    public void Remove(int id) => timers.Remove(id);

    public void Clear() => timers.Clear();

    /// <summary>Milliseconds since the last pass. When the player has set his clock back, they count anew from there.</summary>
    public double Passed(double now) => now - (LastTick = Math.Min(LastTick, now));

    /// <summary>Gives every handler the time since the last pass. One that is removed meanwhile is not called any more.</summary>
    public void Pass(double now)
    {
        float passed = (float)((now - LastTick) / unit);
        LastTick = now;
        walked.Clear();
        walked.AddRange(timers.Values);
        foreach (EveryTimer timer in walked)
            if (timers.GetValueOrDefault(timer.Id) == timer) timer.Take(passed, Remaining(timer, now));
    }

    private int Remaining(EveryTimer timer, double now) => timer.Deadline is { } deadline ? (int)((deadline - now) / unit) : 0;

    private sealed class EveryTimer(int id, EveryHandle handle, int steps, double? deadline)
    {
        private float passed;

        public int Id => id;

        public double? Deadline => deadline;

        /// <summary>Calls the handler once its time is over; what is beyond it is dropped.</summary>
        public void Take(float more, int remaining)
        {
            passed += more;
            if (passed < steps) return;
            passed = 0;
            handle(id, remaining);
        }
    }
}
