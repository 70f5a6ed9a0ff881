namespace NewVelk;

/// <summary>Which balls a player has to pot; nobody knows until the first one is potted on an open table.</summary>
public enum EHitBallType
{
    ENONE,

    /// <summary>1 to 7.</summary>
    SolidBall,

    /// <summary>9 to 15.</summary>
    StripBall,
}
