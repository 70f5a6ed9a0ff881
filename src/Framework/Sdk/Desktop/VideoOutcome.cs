namespace Velk.Sdk;

/// <summary>How a rewarded video ends.</summary>
public enum VideoOutcome
{
    Watched,

    /// <summary>The player closes the video before its end.</summary>
    Refused,

    /// <summary>The video never says how it ended.</summary>
    Silent,

    /// <summary>There are no videos.</summary>
    None,
}
