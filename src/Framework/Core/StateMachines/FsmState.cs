/*
 * Gives a state its lifecycle hooks and a table of event handlers keyed by event number. Derived
 * states subscribe handlers, Handle runs whatever is combined under the number, and ChangeState
 * passes a move on to the concrete Fsm. Handlers outlast a visit to the state: the default OnLeave
 * keeps them, and OnDestroy empties the table.
 */
namespace GameFramework;

/// <summary>A state of a state machine.</summary>
public abstract class FsmState<T> where T : class
{
    private readonly Dictionary<int, FsmEventHandler<T>?> handlers = [];

    /// <summary>Once, when the machine is made.</summary>
    protected internal virtual void OnInit(IFsm<T> fsm) { }

    protected internal virtual void OnEnter(IFsm<T> fsm) { }

    /// <summary>Every frame while the state is current.</summary>
    protected internal virtual void OnUpdate(IFsm<T> fsm, float elapse, float realElapse) { }

    /// <param name="isShutdown">Whether the machine ends.</param>
    protected internal virtual void OnLeave(IFsm<T> fsm, bool isShutdown) { }

    /// <summary>
    /// An override that skips the base call leaves the handlers in place.
    /// </summary>
    protected internal virtual void OnDestroy(IFsm<T> fsm) => handlers.Clear();

    /// <summary>Handles events that arrive while the state is current.</summary>
    protected void SubscribeEvent(int eventId, FsmEventHandler<T> handler)
    {
        Require(handler);
        // Handlers of one number are joined into one delegate, so a handler subscribed twice runs
        // twice.
        handlers[eventId] = handlers.GetValueOrDefault(eventId) + handler;
    }

    protected void UnsubscribeEvent(int eventId, FsmEventHandler<T> handler)
    {
        Require(handler);
        // Taking away the last handler leaves the key with null, which Handle passes over.
        if (handlers.TryGetValue(eventId, out FsmEventHandler<T>? present)) handlers[eventId] = present - handler;
    }

    protected void ChangeState<S>(IFsm<T> fsm) where S : FsmState<T> => ChangeState(fsm, typeof(S));

    protected void ChangeState(IFsm<T> fsm, Type stateType)
    {
        // IFsm has no way to change state, so the move needs the concrete class.
        if (fsm is not Fsm<T> machine) throw new GameFrameworkException("FSM is invalid.");
        machine.ChangeState(stateType);
    }

    internal void Handle(IFsm<T> fsm, object sender, int eventId, object? userData) =>
        handlers.GetValueOrDefault(eventId)?.Invoke(fsm, sender, userData);

    private static void Require(FsmEventHandler<T>? handler)
    {
        if (handler == null) throw new GameFrameworkException("Event handler is invalid.");
    }
}
