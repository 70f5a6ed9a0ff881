using GameFramework;
using NewVelk;

namespace Velk.Sdk;

/// <summary>Logs the player in; so far everybody plays without an account.</summary>
public sealed class LoginCtr : ILoginProcedure
{
    private static readonly PerGame<LoginCtr> instance = new(static () => new());

    public static LoginCtr Instance => instance.Value;

    /// <summary>Whether there is a server to log in to; without one nothing offers it.</summary>
    public bool IsOffered => false;

    /// <summary>Whether the player is logged in, and the server has not refused that since.</summary>
    public bool IsLoginSuccess { get; private set; }

    /// <summary>Whether a login is remembered on this machine.</summary>
    public bool CheckLoginData() => Util.ReadLoginUserInfo() != null;

    /// <summary>Ends, now or later, with the player in the game.</summary>
    public void InitLogin()
    {
        MineGameMain.EnterGame = true;
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.RigisterOver);
    }

    /// <summary>Logs the player in; as there is no server yet, it says that none answers.</summary>
    public void LoginLogic() => SDKToolManager.Instance.ShowToast("Network connection failed");

    /// <summary>Lets the player log in as somebody else.</summary>
    /// <param name="isSwitch">Makes no difference.</param>
    public void CutoverLoginAction(bool isSwitch) { }
}
