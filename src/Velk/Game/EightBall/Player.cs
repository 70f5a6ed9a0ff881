namespace NewVelk;

/// <summary>One side of a match.</summary>
public sealed class Player
{
    public enum PlayerIndex
    {
        None,
        /// <summary>Who sits at this device.</summary>
        PlayerA,
        PlayerB,
    }

    /// <summary>The cue with which he plays.</summary>
    public int CueID { get; set; }
}
