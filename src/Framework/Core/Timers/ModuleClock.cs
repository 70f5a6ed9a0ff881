namespace GameFramework;

/// <summary>
/// The framework's calendar: milliseconds since <see cref="BaseDate"/> by the clock on the player's wall, moved to the
/// server's time once that is known.
/// </summary>
internal sealed class ModuleClock
{
    /// <summary>A plain date: time zones play no part.</summary>
    public static readonly DateTime BaseDate = new(1970, 1, 1, 8, 0, 0);

    private double serverOffset;

    public DateTime StartTime { get; set; } = BaseDate;

    /// <summary>Whether the player's eyes are on the game; loop and frame timers wait for them.</summary>
    public bool HasFocus { get; set; } = true;

    public bool KnowsServerTime { get; private set; }

    public double Now => Local.TotalMilliseconds + serverOffset;

    /// <summary>The time since the start without regard to the server.</summary>
    public TimeSpan Local => Host.Clock.Local - StartTime;

    public void SetServerTime(double seconds)
    {
        KnowsServerTime = true;
        serverOffset = seconds * 1000 - Local.TotalMilliseconds;
    }

    /// <summary>Seconds from the start to a coming midnight.</summary>
    public int Midnight(int daysAhead) => (int)(Host.Clock.Local.Date.AddDays(daysAhead) - StartTime).TotalSeconds;
}
