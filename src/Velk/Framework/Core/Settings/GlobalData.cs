using Velk.Sdk;

namespace GameFramework;

/// <summary>Values of the whole game.</summary>
public static class GlobalData
{
    private static readonly PerGame<Values> values = new(static () => new());

    /// <summary>The game to run next: "0" or "-1" for the menu, "-1" for one of another engine.</summary>
    public static ref string MineAppName => ref values.Value.MineAppName;

    public static ref int EngineType => ref values.Value.EngineType;

    public static ref string GameName => ref values.Value.GameName;

    public static bool IsReleaseVersion => AppSetting.IsVersionPackage || !SDKToolManager.Instance.IsDebugVer;

    private sealed class Values
    {
        public string MineAppName = "-1";
        public int EngineType;
        public string GameName = "";
    }
}
