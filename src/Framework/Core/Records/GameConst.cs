namespace GameFramework;

/// <summary>Names that several parts of the framework share.</summary>
public static class GameConst
{
    public const string UserDataFileName = "UserData.txt";
    public const string MineGameMainScene = "MineGameMain";

    /// <summary>Seconds between two reports of the time played.</summary>
    public const int ReportIntervalTimes = 30;

    /// <summary>The file with the shipped names of folders.</summary>
    public const string KeywordEncryption = "buildpackege";

    public const string GameInfoFileName = "GADConfig";
    public const string GPGameAssetsPackName = "_AssetPack";
}
