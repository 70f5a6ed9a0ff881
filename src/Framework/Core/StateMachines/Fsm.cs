namespace GameFramework;

internal sealed class Fsm<T> : FsmBase, IFsm<T> where T : class
{
    private readonly Dictionary<Type, FsmState<T>> states = [];
    private readonly Dictionary<string, Variable> data = [];

    public Fsm(string? name, string fullName, T owner, FsmState<T>[] states) : base(name)
    {
        FullName = fullName;
        Owner = owner ?? throw new GameFrameworkException("FSM owner is invalid.");
        if (states is not { Length: > 0 }) throw new GameFrameworkException("FSM states is invalid.");
        foreach (FsmState<T>? state in states)
        {
            if (state == null) throw new GameFrameworkException("FSM states is invalid.");
            if (!this.states.TryAdd(state.GetType(), state))
                throw new GameFrameworkException($"FSM '{FullName}' state '{state.GetType().FullName}' is already exist.");
            state.OnInit(this);
        }
    }

    public T Owner { get; }

    public FsmState<T>? CurrentState { get; private set; }

    public override Type OwnerType => typeof(T);

    public override int FsmStateCount => states.Count;

    public override bool IsRunning => CurrentState != null;

    public override string? CurrentStateName => CurrentState?.GetType().FullName;

    public void Start<S>() where S : FsmState<T> => Start(typeof(S));

    public void Start(Type stateType)
    {
        if (IsRunning) throw new GameFrameworkException("FSM is running, can not start again.");
        Enter(GetState(stateType) ??
            throw new GameFrameworkException($"FSM '{FullName}' can not start state '{stateType.FullName}' which is not exist."));
    }

    public void ChangeState(Type stateType)
    {
        FsmState<T> current = RequireCurrent();
        FsmState<T> next = GetState(stateType) ??
            throw new GameFrameworkException($"FSM '{FullName}' can not change state to '{stateType.FullName}' which is not exist.");
        current.OnLeave(this, isShutdown: false);
        Enter(next);
    }

    public bool HasState<S>() where S : FsmState<T> => HasState(typeof(S));

    public bool HasState(Type stateType) => states.ContainsKey(stateType);

    public S? GetState<S>() where S : FsmState<T> => (S?)GetState(typeof(S));

    public FsmState<T>? GetState(Type stateType) => states.GetValueOrDefault(stateType);

    public void FireEvent(object sender, int eventId) => FireEvent(sender, eventId, null);

    public void FireEvent(object sender, int eventId, object? userData) => RequireCurrent().Handle(this, sender, eventId, userData);

    public bool HasData(string name) => data.ContainsKey(Require(name));

    public Variable? GetData(string name) => data.GetValueOrDefault(Require(name));

    public D? GetData<D>(string name) where D : Variable => (D?)GetData(name);

    public void SetData<D>(string name, D value) where D : Variable => data[Require(name)] = value;

    public bool RemoveData(string name) => data.Remove(Require(name));

    internal override void Tick(float elapse, float realElapse)
    {
        if (CurrentState == null) return;
        CurrentStateTime += elapse;
        CurrentState.OnUpdate(this, elapse, realElapse);
    }

    internal override void Shutdown()
    {
        CurrentState?.OnLeave(this, isShutdown: true);
        (CurrentState, CurrentStateTime) = (null, 0);
        foreach (FsmState<T> state in states.Values) state.OnDestroy(this);
        states.Clear();
        data.Clear();
        IsDestroyed = true;
    }

    private void Enter(FsmState<T> state)
    {
        (CurrentState, CurrentStateTime) = (state, 0);
        state.OnEnter(this);
    }

    private FsmState<T> RequireCurrent() => CurrentState ?? throw new GameFrameworkException("Current state is invalid.");

    private static string Require(string name) =>
        string.IsNullOrEmpty(name) ? throw new GameFrameworkException("Data name is invalid.") : name;
}
