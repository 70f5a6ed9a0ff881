using System.Globalization;
using GameFramework;
using Velk.Sdk;

namespace GMModule;

/// <summary>One notification: when it fires, and the words from which it takes some each time.</summary>
public sealed class NotifyBase
{
    private const int FieldCount = 10;

    /// <summary>A rule for the day from this number on is a date.</summary>
    private const int FirstDate = 2400;

    private readonly NotifyData data = new();
    private readonly NotifySource source;
    private readonly string[] contents;
    private readonly string[] titles;
    private readonly string dayRule = "";
    private readonly TimeOnly time;
    private readonly (TimeOnly Start, TimeOnly End)? window;
    private int day;

    /// <param name="entry">Ten fields, as they come from online.</param>
    /// <exception cref="FormatException">It is not such an entry.</exception>
    public NotifyBase(string entry)
    {
        string[] fields = entry.Split('_');
        if (fields.Length < FieldCount) throw new FormatException($"It has {fields.Length} fields in place of {FieldCount}.");
        source = NotifySource.Online;
        ID = data.notifyId = fields[0];
        contents = fields[1].Split(';');
        dayRule = fields[2];
        time = TimeOf(fields[3]);
        data.repeatType = NumberOf(fields[4]);
        titles = fields[5].Split(';');
        data.imgUrl = fields[6];
        if (titles.Length < contents.Length) throw new FormatException("It has fewer titles than texts.");
        if (NumberOf(fields[8]) != 0 && SplitBySize(fields[9], 4) is [string start, string end, ..])
            window = (TimeOf(start), TimeOf(end));
        try
        {
            ComputeNotifyTime(dayRule);
        }
        catch (ArgumentOutOfRangeException error)
        {
            throw new FormatException($"There is no day {dayRule}.", error);
        }
    }

    /// <param name="seconds">When it fires, counted from 1970.</param>
    /// <param name="titles">One or several, with "_" between them; each belongs to the text in the same place.</param>
    /// <exception cref="FormatException">There are fewer titles than texts, or no such moment.</exception>
    public NotifyBase(string id, long seconds, string titles, string contents)
    {
        source = NotifySource.Local;
        data.notifyId = id;
        (this.titles, this.contents) = (titles.Split('_'), contents.Split('_'));
        if (this.titles.Length < this.contents.Length) throw new FormatException("It has fewer titles than texts.");
        try
        {
            data.startTimeStr = TimeHelper.ToSDKNotificationformat(TimeToDateTime(seconds));
        }
        catch (ArgumentOutOfRangeException error)
        {
            throw new FormatException($"There is no moment {seconds}.", error);
        }
    }

    /// <summary>Only those from online have one.</summary>
    public string? ID { get; }

    /// <summary>Hands it to the device, unless this is no time of the day to do so.</summary>
    public void Notify()
    {
        if (source == NotifySource.Online)
        {
            if (!IsInTimeWindow()) return;
            data.startTimeStr = TimeHelper.ToSDKNotificationformat(ComputeNotifyTime(dayRule));
        }
        int chosen = RandomHelper.Random(0, contents.Length - 1);
        (data.title, data.content) = (titles[chosen], contents[chosen]);
        SDKToolManager.Instance.CreateNotify(data);
        CLog.Log(source == NotifySource.Online ? "【推送】添加固定推送 " : "【推送】添加延迟推送 ", data.startTimeStr, data.title, data.content);
    }

    public bool IsInTimeWindow()
    {
        if (window is not { } open) return true;
        DateTime now = Host.Clock.Local;
        return now > now.Date + open.Start.ToTimeSpan() && now < now.Date + open.End.ToTimeSpan() + TimeSpan.FromSeconds(59);
    }

    /// <param name="rule">
    /// 0 is today, -1 tomorrow and so on; 1 to 6 are the next Monday to Saturday, 7 the next Sunday; larger ones are dates,
    /// such as 20260314. Anything else is today.
    /// </param>
    public DateTime ComputeNotifyTime(string rule)
    {
        if (!int.TryParse(rule, CultureInfo.InvariantCulture, out day)) day = 0;
        return ComputeTimeByKind(day <= 0 ? NotifyTimeKind.Delay : day < FirstDate ? NotifyTimeKind.Weekend : NotifyTimeKind.Special);
    }

    public DateTime ComputeTimeByKind(NotifyTimeKind kind)
    {
        DateTime now = Host.Clock.Local;
        switch (kind)
        {
            case NotifyTimeKind.Delay:
                DateTime fires = now.Date.AddDays(-(double)day) + time.ToTimeSpan();
                CLog.Log("计算本地推送时间", fires, now, day);
                return fires;
            case NotifyTimeKind.Weekend:
                int ahead = day - (int)now.DayOfWeek;
                return now.Date.AddDays(ahead > 0 ? ahead : ahead + 7) + time.ToTimeSpan();
            case NotifyTimeKind.Special:
                return new DateOnly(day / 10000, day / 100 % 100, day % 100).ToDateTime(time);
            default:
                return now;
        }
    }

    /// <summary>What the player's wall shows at a moment, given in seconds since 1970.</summary>
    public static DateTime TimeToDateTime(long seconds) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddSeconds(seconds), GameHost.Current.Settings.Calendar.LocalTimeZone);

    /// <summary>Whole pieces only; a rest that is shorter is left out.</summary>
    public static string[] SplitBySize(string text, int size) =>
        size <= 0 ? [] : [.. Enumerable.Range(0, text.Length / size).Select(at => text.Substring(at * size, size))];

    private static int NumberOf(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : throw new FormatException($"\"{text}\" is no whole number.");

    private static TimeOnly TimeOf(string text) => TimeOnly.ParseExact(text, "HHmm", CultureInfo.InvariantCulture);
}
