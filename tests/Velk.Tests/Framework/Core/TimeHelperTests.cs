using System.Globalization;
using GameFramework;

namespace Velk.Tests.Framework;

public sealed class TimeHelperTests : GameTest
{
    public static TheoryData<string, string> Texts => new()
    {
        { "1:02:05", TimeHelper.ToHHMMSS(3725) },
        { "25:01:01", TimeHelper.ToHHMMSS(90061) },
        { "1d01h01m", TimeHelper.ToDDHHMMSS(90061) },
        { "01h02m05s", TimeHelper.ToDDHHMMSS(3725) },
        { "23h59m59s", TimeHelper.ToDDHHMMSS(86399) },
        { "1d00h00m", TimeHelper.ToDDHHMMSS(86400) },
        { "5.042", TimeHelper.MSecondToString(5042) },
        { "59.999", TimeHelper.MSecondToString(59999) },
        { "1:00.000", TimeHelper.MSecondToString(60000) },
        { "1:15.042", TimeHelper.MSecondToString(75042) },
        { "05:30", TimeHelper.ToMMSS([5, 30, 7]) },
        { "", TimeHelper.ToMMSS([]) },
        { "", TimeHelper.ToMMSS(null) },
    };

    [Theory, MemberData(nameof(Texts))]
    public void Durations_read_like_clocks(string expected, string text) => Assert.Equal(expected, text);

    [Fact]
    public void Stamps_count_from_a_plain_date()
    {
        var moment = new DateTime(1970, 1, 1, 8, 0, 1);
        Assert.Equal((1, 1000L), (TimeHelper.ToTimestamp(moment), TimeHelper.ToTimestampLong(moment)));
        Assert.Equal((moment, moment), (TimeHelper.ToDateTime(1), TimeHelper.ToDateTime(1000L)));
        Assert.Equal([1, 1, 1, 1], TimeHelper.ToDDHHMMSSByArray(90061));
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        Assert.Equal("Thursday, January 1, 1970", TimeHelper.ToDateTimeString(1));
        Assert.Equal("Thursday, January 1, 1970 8:00:01 AM", TimeHelper.ToLongTimeString(1000L));
    }

    [Fact]
    public void Notifications_are_dated_from_now()
    {
        Assert.Equal("2026-03-14 11:05", TimeHelper.ToSDKNotificationData(-1, 2, -1, -1));
        Assert.Equal("2026-03-16 20:30", TimeHelper.ToSDKNotificationFixedData(2, 20, 30, 0));
        Assert.Equal("2026-03-14 08:00", TimeHelper.ToSDKNotificationFixedData(-1, 8, 0, 0));
        Assert.Throws<ArgumentOutOfRangeException>(() => TimeHelper.ToSDKNotificationFixedData(0, 24, 0, 0));
    }

    [Fact]
    public void A_delay_follows_the_game_s_time_and_an_error_in_it_goes_to_the_log()
    {
        int calls = 0;
        Game.Clock.Scale = 2;
        TimeHelper.Delay(1, () => calls++);
        TimeHelper.Delay(0, () => throw new InvalidOperationException("late"));
        for (int i = 0; i < 4; i++) Game.Step(0.1f);
        Assert.Equal(0, calls);
        for (int i = 0; i < 3; i++) Game.Step(0.1f);
        Assert.Equal(1, calls);
        Assert.Equal("InvalidOperationException: late", Assert.Single(Log));
    }
}
