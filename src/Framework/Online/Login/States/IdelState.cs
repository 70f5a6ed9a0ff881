using GameFramework;

namespace Velk.Sdk;

/// <summary>Nobody is logged in.</summary>
public sealed class IdelState : LoginStateBase
{
    protected internal override void OnInit(IFsm<LoginProcedureBase> fsm)
    {
        base.OnInit(fsm);
        On(LoginFSMEvent.GoCheckServerConnection, _ => Go<CheckServerConnection>());
    }
}
