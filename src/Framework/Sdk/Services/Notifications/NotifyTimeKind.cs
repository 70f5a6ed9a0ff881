namespace GMModule;

/// <summary>How the day is found on which a notification fires.</summary>
public enum NotifyTimeKind
{
    /// <summary>So many days from today.</summary>
    Delay,

    /// <summary>The next such day of the week.</summary>
    Weekend,

    /// <summary>A date.</summary>
    Special,
}
