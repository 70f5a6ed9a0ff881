using GameFramework;

namespace NewVelk;

/// <summary>The level is won, and the table takes no more shots.</summary>
public sealed class GameVictoryState : GameStateBase
{
    protected internal override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        SceneControl.I.GameOver = true;
        base.OnEnter(fsm);
    }
}
