using GameFramework;

namespace NewVelk;

/// <summary>The game ends for another one to begin.</summary>
public sealed class ProcedureExitGame : ProcedureBase
{
    protected internal override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        UserDataPrefs.OnSave();
        MsgDispatcher.SendMessage(GameFramework.GlobalEventType.ExitGame);
    }
}
