namespace NewVelk;

/// <summary>Beginnings of analytics events that the id of a level completes.</summary>
public static class ReportKey
{
    public const string LevelStart = "Day0_Level_Progress_start_";
    public const string LevelFail = "Day0_Level_Progress_fail_";
    public const string LevelComplete = "Day0_Level_Progress_complete_";
}
