namespace NewVelk;

/// <summary>What a prop gives for the next shot.</summary>
public enum PropState
{
    None,
    /// <summary>A long aim line.</summary>
    Line,
    /// <summary>The cue ball may be placed.</summary>
    Put,
}
