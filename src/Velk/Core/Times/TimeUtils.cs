using System.Globalization;
using GameFramework;
using NewVelk;
using Velk.Sdk;

namespace Pvn;

/// <summary>Seconds since 1970 as dates and back, and the server's clock.</summary>
public static partial class TimeUtils
{
    private const int Minute = 60, Hour = 3600, Day = 86400;

    private static readonly DateTime Epoch = new(1970, 1, 1);

    private static TimeProvider Calendar => GameHost.Current.Settings.Calendar;

    /// <summary>The epoch as the player's wall showed it. Dates that are counted from it keep that offset all year.</summary>
    private static DateTime LocalEpoch => TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch, Calendar.LocalTimeZone);

    /// <summary>Whether the player's clock counts instead of the server's.</summary>
    private static bool IsLocal => Host.Preferences.GetInt("isLocal") != 0;

    public static int SecondsToDay(long seconds) => (int)(seconds / Day);

    /// <summary>A date without a time zone.</summary>
    public static DateTime GetDateTime(long seconds) => Epoch + TimeSpan.FromSeconds(seconds);

    public static DateTime GetUtcTime(long seconds) => DateTime.UnixEpoch + TimeSpan.FromSeconds(seconds);

    /// <param name="seconds">A whole number.</param>
    /// <inheritdoc cref="GetDateTime"/>
    public static DateTime GetTime(string seconds) => GetDateTime(long.Parse(seconds, CultureInfo.InvariantCulture));

    /// <summary>Seconds with their fraction, such as 86400.5.</summary>
    public static string ConvertDateTime(DateTime date) => (date - Epoch).TotalSeconds.ToString("G15", CultureInfo.InvariantCulture);

    /// <inheritdoc cref="ConvertDateTime"/>
    public static string ConvertUtcDateTime(DateTime date) => ConvertDateTime(date);

    /// <summary>Whole seconds.</summary>
    public static long ConvertLongDateTime(DateTime date) => (date - Epoch).Ticks / TimeSpan.TicksPerSecond;

    /// <inheritdoc cref="ConvertLongDateTime"/>
    public static long ConvertLongUtcDateTime(DateTime date) => ConvertLongDateTime(date);

    /// <param name="week">From 1 for Monday to 7 for Sunday.</param>
    public static void split(
        uint seconds, out int year, out int month, out int day, out int hour, out int minute, out int second, out int week, out DateTime date)
    {
        date = LocalEpoch + TimeSpan.FromSeconds(seconds);
        (year, month, day) = (date.Year, date.Month, date.Day);
        (hour, minute, second) = (date.Hour, date.Minute, date.Second);
        week = date.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)date.DayOfWeek;
    }

    /// <summary>Milliseconds of the world's clock.</summary>
    public static long GetUTCTimeZone() =>
        IsLocal ? TimeHelper.ToTimestampLong(Calendar.GetUtcNow().DateTime) : SDKToolManager.Instance.GetServerTimeStaticZeroZone();

    /// <summary>Milliseconds of the clock on the wall.</summary>
    public static long GetCurrentTimeZone() =>
        IsLocal ? TimeHelper.ToTimestampLong(Host.Clock.Local) : SDKToolManager.Instance.GetServerTimeByServerTimeZone();
}
