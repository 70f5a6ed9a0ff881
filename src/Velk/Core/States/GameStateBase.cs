using GameFramework;

namespace NewVelk;

/// <summary>A state of the game. While it is current it waits for the message that asks for another one.</summary>
public abstract class GameStateBase : FsmState<IGameStateOwner>
{
    /// <summary>By the numbers of <see cref="GameState"/>.</summary>
    private static readonly Type[] Classes =
        [typeof(GameReadyState), typeof(GameStartState), typeof(GameVictoryState), typeof(GameFailState)];

    protected IFsm<IGameStateOwner> m_fsm { get; private set; } = null!;

    protected internal override void OnInit(IFsm<IGameStateOwner> fsm) => m_fsm = fsm;

    protected internal override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        CLog.LogByColor(LogTAG.GameTAG1, "FFFF00", "进入游戏状态", fsm.CurrentState);
        MsgDispatcher.AddEventListener(GlobalEventType.Relax_ChangeGameState, OnChange);
    }

    protected internal override void OnLeave(IFsm<IGameStateOwner> fsm, bool isShutdown) =>
        MsgDispatcher.RemoveEventListener(GlobalEventType.Relax_ChangeGameState, OnChange);

    private void OnChange(object[] args)
    {
        var wanted = (GameState)args[0];
        if (wanted == m_fsm.Owner.gameState) return;
        m_fsm.Owner.gameState = wanted;
        if (Enum.IsDefined(wanted)) ChangeState(m_fsm, Classes[(int)wanted]);
    }
}
