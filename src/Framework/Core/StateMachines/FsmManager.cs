namespace GameFramework;

/// <inheritdoc cref="IFsmManager"/>
public sealed class FsmManager : GameFrameModule, IFsmManager
{
    private readonly Dictionary<string, FsmBase> byName = [];

    /// <summary>In the order in which they were made, which is the order of their updates.</summary>
    private readonly List<FsmBase> fsms = [];

    public override int Priority => ModulePriority.FsmPriority;

    public int Count => byName.Count;

    public bool HasFsm<T>() where T : class => HasFsm<T>("");

    public bool HasFsm<T>(string? name) where T : class => byName.ContainsKey(Utility.Text.GetFullName<T>(name));

    public IFsm<T>? GetFsm<T>() where T : class => GetFsm<T>("");

    public IFsm<T>? GetFsm<T>(string? name) where T : class => (IFsm<T>?)byName.GetValueOrDefault(Utility.Text.GetFullName<T>(name));

    public FsmBase[] GetAllFsms() => [.. byName.Values];

    public IFsm<T> CreateFsm<T>(T owner, params FsmState<T>[] states) where T : class => CreateFsm("", owner, states);

    public IFsm<T> CreateFsm<T>(string? name, T owner, params FsmState<T>[] states) where T : class
    {
        string fullName = Utility.Text.GetFullName<T>(name);
        if (byName.ContainsKey(fullName)) throw new GameFrameworkException($"Already exist FSM '{fullName}'.");
        var fsm = new Fsm<T>(name, fullName, owner, states);
        byName.Add(fullName, fsm);
        fsms.Add(fsm);
        return fsm;
    }

    public bool DestroyFsm<T>() where T : class => DestroyFsm<T>("");

    public bool DestroyFsm<T>(string? name) where T : class
    {
        string fullName = Utility.Text.GetFullName<T>(name);
        if (!byName.TryGetValue(fullName, out FsmBase? fsm)) return false;
        fsm.Shutdown();
        byName.Remove(fullName);
        fsms.Remove(fsm);
        return true;
    }

    public bool DestroyFsm<T>(IFsm<T> fsm) where T : class =>
        DestroyFsm<T>((fsm ?? throw new GameFrameworkException("FSM is invalid.")).Name);

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse)
    {
        for (int i = 0; i < fsms.Count; i++)
            if (!fsms[i].IsDestroyed) fsms[i].Tick(elapse, realElapse);
    }

    public override void OnShutdown()
    {
        foreach (FsmBase fsm in GetAllFsms()) fsm.Shutdown();
        byName.Clear();
        fsms.Clear();
        isInit = false;
    }
}
