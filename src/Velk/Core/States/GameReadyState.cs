using GameFramework;
using NewVelk.UI.MainMenu;

namespace NewVelk;

/// <summary>The menus are open.</summary>
public sealed class GameReadyState : GameStateBase
{
    protected internal override void OnEnter(IFsm<IGameStateOwner> fsm)
    {
        base.OnEnter(fsm);
        SceneControl.I.GameOver = false;
        GameModule.UI.Show<BottomPageCuttingUI>();
        AudioControl.I.PlayHallBgm();
    }
}
