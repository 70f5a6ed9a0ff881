using System.Collections;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>What a screen does to the table below it.</summary>
internal static class TableCover
{
    /// <summary>Takes cue and aim line away while a screen lies over the table, or gives them back.</summary>
    public static void Set(bool isCovered)
    {
        MsgDispatcher.SendMessage(GlobalEventType.OpeningUI, isCovered);
        MsgDispatcher.SendMessage(GlobalEventType.HideCueAndLine, isCovered);
    }

    /// <summary>How a screen goes that may have led to a table: it stays until that stands, and then fades over it.</summary>
    public static IEnumerator Lift(SceneObject? screen)
    {
        yield return Wait.Frame;
        if (SceneControl.I.IsLoading && ConstData.GameMode == GameMode.EatBall) yield break; // by now a mask covers it, which lifts over the table alone
        while (SceneControl.I.IsLoading) yield return Wait.Frame;
        yield return WindowClips.FadeOver(screen);
    }
}
