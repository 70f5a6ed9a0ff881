/*
 * Wraps one state machine whose owner is this manager and whose states are the procedures.
 * Register has to run first; until then whatever reads the Fsm property throws. After that,
 * queries and starts go straight to the machine. OnShutdown destroys the machine through the
 * manager that made it and drops both references, so the same exception returns until Register
 * runs again.
 */
namespace GameFramework;

/// <summary>Runs the procedures as the states of one state machine.</summary>
public sealed class ProcedureManager : GameFrameModule, IProcedureManager
{
    private FsmManager? fsmManager;
    private IFsm<IProcedureManager>? fsm;

    public override int Priority => ModulePriority.ProcedurePriority;

    /// <summary>
    /// The cast holds because Register lets in nothing but ProcedureBase as states.
    /// </summary>
    public ProcedureBase? CurrentProcedure => (ProcedureBase?)Fsm.CurrentState;

    public float CurrentProcedureTime => Fsm.CurrentStateTime;

    private IFsm<IProcedureManager> Fsm => fsm ?? throw new GameFrameworkException("You must initialize procedure first.");

    /// <summary>Takes all procedures of the game, once.</summary>
    public void Register(params ProcedureBase[] procedures)
    {
        // Kept so that OnShutdown destroys the machine with the manager that made it.
        fsmManager = GameFrameEntry.GetModule<FsmManager>();
        fsm = fsmManager.CreateFsm<IProcedureManager>(this, procedures);
    }

    public void StartProcedure<T>() where T : ProcedureBase => Fsm.Start<T>();

    public void StartProcedure(Type procedureType) => Fsm.Start(procedureType);

    public bool HasProcedure<T>() where T : ProcedureBase => Fsm.HasState<T>();

    public bool HasProcedure(Type procedureType) => Fsm.HasState(procedureType);

    public T? GetProcedure<T>() where T : ProcedureBase => Fsm.GetState<T>();

    public ProcedureBase? GetProcedure(Type procedureType) => (ProcedureBase?)Fsm.GetState(procedureType);

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    /// <summary>The state machine's manager keeps the procedures running.</summary>
    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown()
    {
        // Reads the field, not the property, which would throw here if Register never ran.
        if (fsm != null) fsmManager?.DestroyFsm(fsm);
        (fsm, fsmManager) = (null, null);
        isInit = false;
    }
}
