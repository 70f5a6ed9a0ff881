namespace NewVelk;

/// <summary>
/// The layout of one level. Whoever asks for a level gets the same object, and only reads it. Its members are saved under
/// their names, in this order; <see cref="LayoutText"/> knows how lists are written.
/// </summary>
public sealed class SceneConfig
{
    /// <summary>In a snapshot: 0 for none, and <see cref="NotResumed"/>.</summary>
    public int Id;

    public string? TableName;

    /// <summary>Shots that the player has.</summary>
    public int StartHitNum;

    /// <summary>Numbers of the balls, the cue ball first.</summary>
    public string? BallNames;

    /// <summary>A place for each ball, seen from the table.</summary>
    public string? BallPositions;

    /// <summary>Where the cue points at first, seen from the table.</summary>
    public string? AimAtBallPos;

    /// <summary>How likely each prop is; null when there are none.</summary>
    public int[]? PropRate;

    /// <summary>The row of its special rules.</summary>
    public int PlayFunc;

    public LevelFuncType UnlockInfo;

    /// <summary>See <see cref="IsBoxLevel"/>.</summary>
    public int LevelType;

    public int BoxNum;

    /// <summary>Pieces of cues that a box level gives.</summary>
    public string? CueArray;

    /// <summary>The places of the balls of a random level; they count instead of <see cref="BallPositions"/>.</summary>
    public Vector3[]? BallVec;

    /// <summary>How large the eater begins.</summary>
    public int StartSize;

    /// <summary>The id of a snapshot that the level is not to begin with.</summary>
    public const int NotResumed = -1;

    internal const string TablePrefix = "Tarvolin_taiqiuzhuo_";

    public SceneConfig() { }

    public SceneConfig(StageMapConfig row)
    {
        Id = row.Id;
        TableName = TablePrefix + row.TN;
        StartHitNum = row.ST;
        BallNames = row.BNa;
        BallPositions = row.BP;
        AimAtBallPos = row.ABP;
        PropRate = row.PR;
        LevelType = row.LT;
        BoxNum = row.BN;
        CueArray = row.CA;
    }

    public SceneConfig(EBMapConfig row)
    {
        Id = row.Id;
        TableName = TablePrefix + row.TN;
        StartHitNum = row.ST;
        BallNames = row.BNa;
        BallPositions = row.BP;
        AimAtBallPos = row.ABP;
        LevelType = row.LT;
        BoxNum = row.BN;
        CueArray = row.CA;
        StartSize = row.BS;
    }

    /// <summary>Copies all but the special rules; the arrays are the same ones.</summary>
    public SceneConfig(SceneConfig other)
    {
        Id = other.Id;
        TableName = other.TableName;
        StartHitNum = other.StartHitNum;
        BallNames = other.BallNames;
        BallPositions = other.BallPositions;
        AimAtBallPos = other.AimAtBallPos;
        PropRate = other.PropRate;
        LevelType = other.LevelType;
        BoxNum = other.BoxNum;
        CueArray = other.CueArray;
        BallVec = other.BallVec;
        StartSize = other.StartSize;
    }

    /// <summary>Whether passing it opens a box with pieces of cues.</summary>
    public bool IsBoxLevel => LevelType == 2;
}
