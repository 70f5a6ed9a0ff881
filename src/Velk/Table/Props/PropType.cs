namespace NewVelk;

/// <summary>What lies on a pocket for the player to win. A gold one stays there when a shot misses it.</summary>
public enum PropType
{
    None,
    /// <summary>Another shot.</summary>
    WhiteCue,
    /// <summary>A ball may be taken off the table.</summary>
    WhiteCatch,
    /// <summary>A long aim line for the next shot.</summary>
    WhiteLine,
    /// <summary>The cue ball may be placed before the next shot.</summary>
    WhitePut,

    /// <summary>What lies above is gold.</summary>
    Limit = 100,
    GoldCue,
    GoldCatch,
    GoldLine,
    GoldPut,
}
