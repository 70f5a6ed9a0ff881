namespace GameFramework;

/// <summary>Handles an event that was sent to a state machine.</summary>
public delegate void FsmEventHandler<T>(IFsm<T> fsm, object sender, object? userData) where T : class;

/// <summary>
/// A state machine of an owner. It has one state of each class it was made with, and one of them is current while it runs.
/// A state moves it on through <see cref="FsmState{T}.ChangeState{S}"/>.
/// </summary>
public interface IFsm<T> where T : class
{
    string Name { get; }
    string FullName { get; }
    T Owner { get; }
    int FsmStateCount { get; }
    bool IsRunning { get; }
    bool IsDestroyed { get; }
    FsmState<T>? CurrentState { get; }
    float CurrentStateTime { get; }

    void Start<S>() where S : FsmState<T>;
    void Start(Type stateType);
    bool HasState<S>() where S : FsmState<T>;
    bool HasState(Type stateType);
    S? GetState<S>() where S : FsmState<T>;
    FsmState<T>? GetState(Type stateType);

    /// <summary>Tells the current state, and no other, what happened.</summary>
    void FireEvent(object sender, int eventId);

    /// <inheritdoc cref="FireEvent(object, int)"/>
    void FireEvent(object sender, int eventId, object? userData);

    bool HasData(string name);
    Variable? GetData(string name);
    D? GetData<D>(string name) where D : Variable;
    void SetData<D>(string name, D data) where D : Variable;
    bool RemoveData(string name);
}
