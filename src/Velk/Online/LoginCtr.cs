using GameFramework;
using NewVelk;

namespace Velk.Sdk;

/// <summary>Logs the player in; so far everybody plays without an account.</summary>
public sealed class LoginCtr : ILoginProcedure
{
    private static readonly PerGame<LoginCtr> instance = new(static () => new());

    public static LoginCtr Instance => instance.Value;

    /// <summary>Ends, now or later, with the player in the game.</summary>
    public void InitLogin()
    {
        MineGameMain.EnterGame = true;
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.RigisterOver);
    }
}
