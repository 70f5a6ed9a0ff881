using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: how well the computer plays at a level.</summary>
public sealed class AILevelInformationConfig : BaseConfig
{
    public int level;
    public double AngleOffset;
    public double AIPutBallTime;
    public double AIAimBallTime;
    public double WinningProbability;
    public int[] CueArray = [];

    public override object UniqueID => level;
}
