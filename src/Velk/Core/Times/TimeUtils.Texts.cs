using System.Globalization;

namespace Pvn;

// Dates and durations as screens show them; all take seconds.
public static partial class TimeUtils
{
    private const string Full = "yyyy-MM-dd HH:mm:ss";

    public static string toStringHHmm(int seconds) => Local(seconds, "HH:mm");

    public static string toStringMMdd(int seconds) => Local(seconds, "MM/dd");

    /// <summary>Such as 3月7日.</summary>
    public static string getDateFormat(int seconds) => Local(seconds, "M月d日");

    /// <summary>Date and time in full, without regard to time zones.</summary>
    public static string ToString(int seconds) => GetDateTime(seconds).ToString(Full, CultureInfo.InvariantCulture);

    /// <summary>Now, in full.</summary>
    public static string ToStringYYMMdd() => Host.Clock.Local.ToString(Full, CultureInfo.InvariantCulture);

    /// <summary>Such as 125:00; the minutes go on beyond an hour.</summary>
    public static string secondsToString(int seconds) => $"{seconds / Minute:00}:{seconds % Minute:00}";

    /// <summary>Such as 125分00秒.</summary>
    public static string secondsToString1(int seconds) => $"{seconds / Minute:00}分{seconds % Minute:00}秒";

    /// <summary>Such as 01:02:05; the hours go on beyond a day.</summary>
    public static string secondsToString2(int seconds) =>
        $"{Padded(seconds / Hour)}:{Padded(seconds % Hour / Minute)}:{Padded(seconds % Minute)}";

    /// <summary>The largest unit alone, such as 59秒 or 1天.</summary>
    public static string secondsToString3(int seconds) => seconds switch
    {
        < Minute => $"{seconds:00}秒",
        < Hour => $"{seconds / Minute:00}分",
        < Day => $"{Padded(seconds / Hour)}时",
        _ => $"{seconds / Day}天",
    };

    /// <summary>All units, such as 1天01时01分01秒; days only when there are any.</summary>
    public static string secondsToString4(int seconds)
    {
        string days = seconds >= Day ? $"{seconds / Day}天" : "";
        return $"{days}{Padded(seconds % Day / Hour)}时{Padded(seconds % Hour / Minute)}分{Padded(seconds % Minute)}秒";
    }

    /// <summary>What is negative stays as it is.</summary>
    private static string Padded(int number) => number is >= 0 and < 10 ? $"0{number}" : $"{number}";

    private static string Local(int seconds, string format) => (LocalEpoch + TimeSpan.FromSeconds(seconds)).ToString(format, CultureInfo.InvariantCulture);
}
