using GameFramework;
using NewVelk.UI.MainMenu;

namespace NewVelk;

/// <summary>Ends what is played at the table, as the menus want it. Away from the table nothing happens.</summary>
internal static class TableCheats
{
    public static bool IsNormalLevel => Host.Scenes.Active.Name == SceneControl.NormalScene;

    public static bool IsEatBallLevel => Host.Scenes.Active.Name == SceneControl.EatBallScene;

    public static void WinLevel()
    {
        if (IsNormalLevel) GameModule.UI.Show<WinUI>();
        else if (IsEatBallLevel) GameModule.UI.Show<EBWinUI>();
    }

    public static void EndMatch(bool isWon)
    {
        if (!EightBallControl.I.InGame) return;
        MsgDispatcher.SendMessage(GlobalEventType.OpeningUI, true);
        MsgDispatcher.SendMessage(GlobalEventType.HideCueAndLine, true);
        EightBallControl.I.SettleGame(isWon);
        EightBallControl.I.EndGame();
    }
}
