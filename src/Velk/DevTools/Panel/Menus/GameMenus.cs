namespace NewVelk;

internal static class GameMenus
{
    /// <summary>All menus of the testers' panel; a new one gets its place here.</summary>
    public static DebugMenu[] Create() =>
    [
        new InfoDebugMenu(), new SystemDebugMenu(), new OnlineDataDebugMenu(), new MainDebugMenu(),
        new LeftDebugMenu(), new RightDebugMenu(),
    ];
}
