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
}
