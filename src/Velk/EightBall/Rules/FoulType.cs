namespace NewVelk;

/// <summary>What a foul leads to.</summary>
public enum FoulType
{
    /// <summary>The balls are racked again, and the other player breaks.</summary>
    StartHitNormalFoul,

    /// <summary>The other player gets the cue ball in hand.</summary>
    FreeBall,

    /// <summary>The same, and the table stays as it was: after a late break the other one breaks.</summary>
    TimeOut,

    Null,
}
