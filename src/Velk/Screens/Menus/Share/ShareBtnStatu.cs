namespace NewVelk;

/// <summary>What the button of the panel for sharing does.</summary>
public enum ShareBtnStatu
{
    SSB_NONE,
    /// <summary>Shares; today it counts.</summary>
    SSB_SHARENOW,
    /// <summary>Closes the panel: today's share has counted.</summary>
    SSB_SHAREFINSH,
    /// <summary>Takes the reward.</summary>
    SSB_GETREWORD,
}
