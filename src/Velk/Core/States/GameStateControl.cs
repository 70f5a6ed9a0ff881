using GameFramework;

namespace NewVelk;

/// <summary>
/// Knows whether the player is in the menus, plays, has won or has lost. Nobody calls it for a change: the message
/// "Relax_ChangeGameState" with the new state does it.
/// </summary>
public sealed class GameStateControl : ControlBase<GameStateControl>, IGameStateOwner
{
    public GameState gameState { get; set; }

    public override void OnInit()
    {
        IFsm<IGameStateOwner> machine = GameModule.Fsm.CreateFsm<IGameStateOwner>(
            this, new GameReadyState(), new GameStartState(), new GameVictoryState(), new GameFailState());
        machine.Start<GameReadyState>();
    }

    public override void OnDispose()
    {
        if (GameModule.Fsm.HasFsm<IGameStateOwner>()) GameModule.Fsm.DestroyFsm<IGameStateOwner>();
        base.OnDispose();
    }
}
