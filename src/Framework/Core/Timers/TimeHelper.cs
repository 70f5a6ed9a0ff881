using System.Collections;
using System.Globalization;

namespace GameFramework;

/// <summary>Times as numbers and as texts. Numbers count from 1970-01-01 08:00, a plain date without a time zone.</summary>
public static class TimeHelper
{
    private const string NotificationFormat = "yyyy-MM-dd HH:mm";

    private static readonly PerGame<int[]> dhmsBuffer = new(static () => new int[4]);

    /// <summary>Milliseconds.</summary>
    public static long ToTimestampLong(DateTime time) => (long)(time - ModuleClock.BaseDate).TotalMilliseconds;

    /// <summary>Seconds.</summary>
    public static int ToTimestamp(DateTime time) => (int)(time - ModuleClock.BaseDate).TotalSeconds;

    public static DateTime ToDateTime(int seconds) => ModuleClock.BaseDate.AddSeconds(seconds);

    public static DateTime ToDateTime(long milliseconds) => ModuleClock.BaseDate.AddMilliseconds(milliseconds);

    /// <summary>The date alone.</summary>
    public static string ToDateTimeString(int seconds) => ToDateTime(seconds).ToString("D");

    /// <inheritdoc cref="ToDateTimeString(int)"/>
    public static string ToDateTimeString(long milliseconds) => ToDateTime(milliseconds).ToString("D");

    /// <summary>Date and time in full.</summary>
    public static string ToLongTimeString(int seconds) => Full(ToDateTime(seconds));

    /// <inheritdoc cref="ToLongTimeString(int)"/>
    public static string ToLongTimeString(long milliseconds) => Full(ToDateTime(milliseconds));

    /// <summary>Such as 1:02:05; the hours go on beyond a day.</summary>
    public static string ToHHMMSS(int seconds) => $"{seconds / 3600}:{seconds % 3600 / 60:00}:{seconds % 60:00}";

    /// <summary>The three largest units, such as 1d01h01m or 01h02m05s.</summary>
    public static string ToDDHHMMSS(int seconds)
    {
        (int days, int hours, int minutes) = (seconds / 86400, seconds % 86400 / 3600, seconds % 3600 / 60);
        return days > 0 ? $"{days}d{hours:00}h{minutes:00}m" : $"{hours:00}h{minutes:00}m{seconds % 60:00}s";
    }

    /// <summary>Days, hours, minutes and seconds. Every call fills the same array.</summary>
    public static int[] ToDDHHMMSSByArray(int seconds)
    {
        int[] parts = dhmsBuffer.Value;
        (parts[0], parts[1], parts[2], parts[3]) = (seconds / 86400, seconds % 86400 / 3600, seconds % 3600 / 60, seconds % 60);
        return parts;
    }

    /// <summary>Such as 5.042 or 1:15.042.</summary>
    public static string MSecondToString(int milliseconds)
    {
        (int minutes, int seconds, int rest) = (milliseconds / 60_000, milliseconds % 60_000 / 1000, milliseconds % 1000);
        return minutes > 0 ? $"{minutes}:{seconds:00}.{rest:000}" : $"{seconds}.{rest:000}";
    }

    /// <summary>The first two numbers, such as 05:30; empty when there are none.</summary>
    public static string ToMMSS(int[]? array) => array is { Length: > 0 } ? $"{array[0]:00}:{array[1]:00}" : "";

    /// <summary>As the device takes the time of a notification.</summary>
    public static string ToSDKNotificationformat(DateTime time) => time.ToString(NotificationFormat, CultureInfo.InvariantCulture);

    /// <summary>A time from now on; what is negative does not count.</summary>
    public static string ToSDKNotificationData(float days, float hours, float minutes, float seconds) => ToSDKNotificationformat(
        Host.Clock.Local.AddDays(Math.Max(0, days)).AddHours(Math.Max(0, hours)).AddMinutes(Math.Max(0, minutes)).AddSeconds(Math.Max(0, seconds)));

    /// <summary>A time of day, today or some days later.</summary>
    public static string ToSDKNotificationFixedData(int dayOffset, int hour, int minute, int second) => ToSDKNotificationformat(
        Host.Clock.Local.Date.AddDays(Math.Max(0, dayOffset)).Add(new TimeOnly(hour, minute, second).ToTimeSpan()));

    /// <summary>Calls back after some seconds of game time; an error then goes to the log.</summary>
    public static void Delay(float seconds, Action callback) => UpdateManager.Instance.StartRoutine(CallAfter(seconds, callback));

    private static IEnumerator CallAfter(float seconds, Action callback)
    {
        yield return Wait.Seconds(seconds);
        callback();
    }

    /// <summary>With plain blanks, which every font has.</summary>
    private static string Full(DateTime time) => time.ToString("F").Replace('\u202f', ' ');
}
