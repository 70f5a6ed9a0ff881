namespace Velk.Tests;

/// <summary>A calendar that a test turns.</summary>
public sealed class Calendar(TimeZoneInfo? zone = null) : TimeProvider
{
    /// <summary>In universal time.</summary>
    public DateTime Now { get; set; } = new(2026, 3, 14, 9, 5, 7, 42);

    public override TimeZoneInfo LocalTimeZone => zone ?? TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);
}
