namespace GameFramework;

/// <summary>One phase in the life of the whole game. The log tells when it begins and ends.</summary>
public abstract class ProcedureBase : FsmState<IProcedureManager>
{
    protected internal override void OnEnter(IFsm<IProcedureManager> fsm) => CLog.LogProcedure($"Enter '{GetType().FullName}' procedure.");

    protected internal override void OnLeave(IFsm<IProcedureManager> fsm, bool isShutdown) =>
        CLog.LogProcedure($"Leave '{GetType().FullName}' procedure.");
}
