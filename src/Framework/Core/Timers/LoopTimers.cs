namespace GameFramework;

/// <summary>The timers that repeat until they are removed. What comes or goes does so at the next update.</summary>
internal sealed class LoopTimers
{
    private readonly Dictionary<int, LoopTimer> timers = [];
    private readonly List<LoopTimer> arriving = [];
    private readonly List<int> leaving = [];

    public int Count => timers.Count;

    public void Add(LoopTimer timer) => arriving.Add(timer);

    public LoopTimer? Find(int id) => timers.GetValueOrDefault(id);

    /// <summary>One that has not joined yet never does.</summary>
    public void Remove(int id)
    {
        if (arriving.RemoveAll(timer => timer.Id == id) == 0) leaving.Add(id);
    }

    public void PauseGame()
    {
        foreach (LoopTimer timer in timers.Values) timer.PauseGame();
    }

    public void Update(float elapse, float realElapse, bool hasFocus)
    {
        foreach (int id in leaving)
            if (!timers.Remove(id)) CLog.Warning($"RemoveLoopTimer，未找到对应ID[{id}]的数据类");
        leaving.Clear();
        foreach (LoopTimer timer in arriving) timers.Add(timer.Id, timer);
        arriving.Clear();
        if (hasFocus)
            foreach (LoopTimer timer in timers.Values) timer.Advance(elapse, realElapse);
        foreach (LoopTimer timer in timers.Values) timer.Check();
    }

    public void Clear()
    {
        timers.Clear();
        arriving.Clear();
        leaving.Clear();
    }
}
