using GameFramework;

namespace NewVelk;

/// <summary>Values that tune the whole game: the one record of its table.</summary>
public sealed class GlobalDataConfig : BaseConfig
{
    /// <summary>Degrees that the cue turns for each unit of a drag on the ruler.</summary>
    public double rulerSensitivity;

    public double BallDrag;
    public double AngularDrag;
    public double Bounciness;
    public double Mass;
    public int SoundLimit;

    /// <summary>The level from which on the lesson about placing the cue ball is over.</summary>
    public int PutBallUnlock;

    /// <summary>Shots that a player gets to go on after a loss.</summary>
    public int ReviveCueNum;

    /// <summary>Length of the predicted paths.</summary>
    public double LineLen;

    /// <summary>How many times as long they are with the line prop.</summary>
    public double LineLenProp;

    /// <summary>Least and most balls of a random level.</summary>
    public int[] RandomLevel = [];

    public int EightballOpenLevel;

    /// <summary>Seconds for a turn of a match.</summary>
    public int EightballTime;

    public override object UniqueID => rulerSensitivity;
}
