using GameFramework;

namespace Velk.Sdk;

/// <summary>Finds out whether the server answers at all.</summary>
public sealed class CheckServerConnection : LoginStateBase
{
    protected override void Begin()
    {
        if (SDKToolManager.Instance.GetNetworkingStateStatic() != 0)
        {
            Await(GlobalEventType.ReceiveServerTime, _ => OnAnswer(), HttpManager.Instance.RequestServerTime());
            return;
        }
        CLog.Log(LogTAG.Login, "Login:App没网");
        Fail("");
    }

    protected override void OnTimeOut() => Fail("检查服务器连接超时");

    private void OnAnswer()
    {
        Tell(User_LoginProgress.E_CheckServerConnection_Success);
        Go<ServerConnectionOver>();
        Procedure.SuccessToConnectionServer();
    }

    private void Fail(string text)
    {
        Tell(User_LoginProgress.E_CheckServerConnection_Failed);
        OnStateFail(LoginFailCode.ServerConnection, text);
    }
}
