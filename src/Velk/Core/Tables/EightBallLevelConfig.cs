using GameFramework;

namespace NewVelk;

/// <summary>Row of a table: an opponent of the eight-ball ladder.</summary>
public sealed class EightBallLevelConfig : BaseConfig
{
    public int Id;
    public string AvatarImage = "";
    public string FoeName = "";
    public string FoeInfo = "";
    public int AILevel;
    public int UnlockLevel;
    public int LevelType;
    public string CueArray = "";

    public override object UniqueID => Id;
}
