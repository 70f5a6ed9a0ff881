using GameFramework;

namespace NewVelk;

/// <summary>The game ends for another one to begin.</summary>
public sealed class ProcedureExitGame : ProcedureBase
{
    protected internal override void OnEnter(IFsm<IProcedureManager> fsm)
    {
        base.OnEnter(fsm);
        UserDataPrefs.OnSave();
        MapCameraControl.Instance?.Transform.Parent?.Object.Destroy(); // it outlives its scene, but not the game
        MsgDispatcher.SendMessage(GameFramework.GlobalEventType.ExitGame);
    }
}
