using GameFramework;

namespace NewVelk;

/// <summary>Values that tune the whole game: the one record of its table. Without the table those here hold.</summary>
public sealed class GlobalDataConfig : BaseConfig
{
    /// <summary>Degrees that the cue turns for each unit of a drag on the ruler.</summary>
    public double rulerSensitivity = 0.06;

    public double BallDrag;
    public double AngularDrag;
    public double Bounciness;
    public double Mass;
    public int SoundLimit;

    /// <summary>The level from which on the lesson about placing the cue ball is over.</summary>
    public int PutBallUnlock = 1005;

    /// <summary>Shots that a player gets to go on after a loss.</summary>
    public int ReviveCueNum = 5;

    /// <summary>Length of the predicted paths.</summary>
    public double LineLen = 1.2;

    /// <summary>How many times as long they are with the line prop.</summary>
    public double LineLenProp = 8;

    /// <summary>Least and most balls of a random level.</summary>
    public int[] RandomLevel = [3, 7];

    public int EightballOpenLevel;

    /// <summary>Seconds for a turn of a match.</summary>
    public int EightballTime = 30;

    public override object UniqueID => rulerSensitivity;
}
