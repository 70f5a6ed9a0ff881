using GameFramework;

namespace Velk.Sdk;

/// <summary>The server answers, and the login can begin.</summary>
public sealed class ServerConnectionOver : LoginStateBase
{
    protected internal override void OnInit(IFsm<LoginProcedureBase> fsm)
    {
        base.OnInit(fsm);
        On(LoginFSMEvent.GoLoginSdk, _ => Go<LoginSDK>());
        On(LoginFSMEvent.GoCutoverLogin, _ => Go<LoginSDK>());
    }
}
