using GameFramework;

namespace Velk.Sdk;

/// <summary>Somebody is logged in, for good or until somebody else wants to play.</summary>
public sealed class LoginSuccess : LoginStateBase
{
    protected internal override void OnInit(IFsm<LoginProcedureBase> fsm)
    {
        base.OnInit(fsm);
        On(LoginFSMEvent.GoCutoverLogin, _ => Go<LoginSDK>());
        On(LoginFSMEvent.LoginOut, _ => Go<IdelState>());
        On(LoginFSMEvent.LoginInvalid, _ => Go<IdelState>());
    }

    protected override void Begin()
    {
        if (LoginStateBase.LoginSuccess) Procedure.LoginComplete(true, "");
    }
}
