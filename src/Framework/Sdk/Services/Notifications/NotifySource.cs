namespace GMModule;

/// <summary>Who decides when a notification fires.</summary>
public enum NotifySource
{
    /// <summary>A rule from online, worked out anew each time.</summary>
    Online,

    /// <summary>The game, which named the moment.</summary>
    Local,
}
