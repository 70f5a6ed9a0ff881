using GameFramework;
using Pvn;
using Velk.Sdk;

namespace Velk.Tests.Game;

/// <summary>Dates and durations in seconds.</summary>
public sealed class TimeTextTests : IDisposable
{
    private static readonly TimeZoneInfo China = TimeZoneInfo.CreateCustomTimeZone("China", TimeSpan.FromHours(8), null, null);

    private readonly GameHost game = new(new GameSettings { Calendar = new Calendar(China) { Now = new(2026, 3, 14, 9, 0, 0) } });

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, "00:00", "00分00秒", "00:00:00", "00秒", "00时00分00秒")]
    [InlineData(65, "01:05", "01分05秒", "00:01:05", "01分", "00时01分05秒")]
    [InlineData(7500, "125:00", "125分00秒", "02:05:00", "02时", "02时05分00秒")]
    [InlineData(90061, "1501:01", "1501分01秒", "25:01:01", "1天", "1天01时01分01秒")]
    public void Durations_are_written_as_screens_need_them(int seconds, params string[] texts) => Assert.Equal(texts, new[]
    {
        TimeUtils.secondsToString(seconds), TimeUtils.secondsToString1(seconds), TimeUtils.secondsToString2(seconds),
        TimeUtils.secondsToString3(seconds), TimeUtils.secondsToString4(seconds),
    });

    [Fact]
    public void Dates_come_from_seconds_and_go_back()
    {
        TimeUtils.split(0, out int year, out int month, out int day, out int hour, out int minute, out int second, out int week, out _);
        Assert.Equal((1970, 1, 1, 8, 0, 0, 4), (year, month, day, hour, minute, second, week));
        TimeUtils.split(3 * 86400, out _, out _, out _, out _, out _, out _, out week, out _);
        Assert.Equal(7, week);

        const int march = 65 * 86400 + 57_900; // the 7th, 16:05
        Assert.Equal(("3月8日", "03/08", "00:05"), (TimeUtils.getDateFormat(march), TimeUtils.toStringMMdd(march), TimeUtils.toStringHHmm(march)));
        Assert.Equal("1970-03-07 16:05:00", TimeUtils.ToString(march));

        DateTime late = TimeUtils.GetTime("5000000000");
        Assert.Equal((5_000_000_000, "5000000000", "5000000000.5", 57870),
            (TimeUtils.ConvertLongDateTime(late.AddSeconds(0.5)), TimeUtils.ConvertDateTime(late), TimeUtils.ConvertUtcDateTime(late.AddSeconds(0.5)),
                TimeUtils.SecondsToDay(5_000_000_000)));
    }

    [Fact]
    public void The_clock_is_the_server_s_unless_the_player_s_is_chosen()
    {
        AppSetting.EPlatformType = EReleasePlatform.RPWebGL_DY;
        ORVSDKManager.Instance.otherPlatformSdk = new Server();
        Assert.Equal((100_000_000, 71_200_000), (TimeUtils.GetUTCTimeZone(), TimeUtils.GetCurrentTimeZone()));
        Host.Preferences.Set("isLocal", 1);
        Assert.Equal(8 * 3_600_000, TimeUtils.GetCurrentTimeZone() - TimeUtils.GetUTCTimeZone());
        Assert.Equal(TimeHelper.ToTimestampLong(new(2026, 3, 14, 9, 0, 0)), TimeUtils.GetUTCTimeZone());
    }

    private sealed class Server : ISDK
    {
        public override long GetServerTimeStatic() => 100_000_000;

        public override long GetServerTimeByServerTimeZoneStatic() => 100_000_000;
    }
}
