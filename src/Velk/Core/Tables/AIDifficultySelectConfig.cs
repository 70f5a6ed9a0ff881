using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: how results would change the computer's level.</summary>
public sealed class AIDifficultySelectConfig : BaseConfig
{
    public int id;
    public int MinGameTimes;
    public int LessThanGameTimesID;
    public int AllLatestGameLoseID;
    public int AllLatestGameWinID;
    public int[] WinRate = [];
    public int[] WinRateToID = [];

    public override object UniqueID => id;
}
