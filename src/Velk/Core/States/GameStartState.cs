using GameFramework;

namespace NewVelk;

/// <summary>A level or a match is on.</summary>
public sealed class GameStartState : GameStateBase
{
    protected internal override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        SceneControl.I.GameOver = false;
        SceneControl.I.ShowEnterUI = false;
        base.OnEnter(fsm);
        AudioControl.I.PlayGameBgm();
    }
}
