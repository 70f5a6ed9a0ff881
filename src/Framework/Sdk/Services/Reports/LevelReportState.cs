namespace Velk.Sdk;

/// <summary>Where a level stands, as reports see it. From <see cref="TempNone"/> on one is under way.</summary>
internal enum LevelReportState
{
    LvNoStart = 0,

    /// <summary>It is lost, unless the player gets another life.</summary>
    LvCanRevive = 1,

    /// <summary>The player left it and may come back.</summary>
    LvQuit = 2,

    TempNone = 100,
    LvRunning = 101,
    LvPause = 102,
}
