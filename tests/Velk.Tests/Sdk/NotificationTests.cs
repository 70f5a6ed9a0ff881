using System.Text.Json.Nodes;
using GameFramework;
using GMModule;

namespace Velk.Tests.Sdk;

/// <summary>What the device is told to show while the player is away.</summary>
public sealed class NotificationTests : SdkTest
{
    private const string Parameter = "getOnlineConfigParams ";

    /// <summary>The calendar of these tests begins on a Saturday.</summary>
    [Theory]
    [InlineData("03-14 21:00", "0", "2000", "2026-03-14 20:00")]
    [InlineData("03-14 21:00", "-2", "2000", "2026-03-16 20:00")]
    [InlineData("03-16 21:00", "3", "2000", "2026-03-18 20:00")]
    [InlineData("03-18 21:00", "3", "2000", "2026-03-25 20:00")]
    [InlineData("03-14 21:00", "7", "0005", "2026-03-15 00:05")]
    [InlineData("03-14 21:00", "20270501", "0930", "2027-05-01 09:30")]
    [InlineData("03-14 21:00", "soon", "2230", "2026-03-14 22:30")]
    public void It_fires_on_the_day_of_its_rule(string now, string rule, string time, string fires)
    {
        Begin($"7_text_{rule}_{time}_2_title_picture__0_");
        Leave(now);
        JsonNode told = Assert.Single(Told());
        Assert.Equal($$"""{"notifyId":"7","content":"text","startTimeStr":"{{fires}}","repeatType":2,"endTimeStr":null,"title":"title","imgUrl":"picture","mParams":null}""",
            told.ToJsonString());
    }

    [Theory]
    [InlineData("08:00:00", 0)]
    [InlineData("08:00:01", 1)]
    [InlineData("22:00:30", 1)]
    [InlineData("22:01:00", 0)]
    public void It_is_handed_over_only_within_its_hours(string now, int count)
    {
        Begin("7_text_0_2000_0_title___1_08002200");
        Leave("03-14 " + now);
        Assert.Equal(count, Told().Length);
    }

    [Theory]
    [InlineData("7_text_0_2000_0_title__")]
    [InlineData("7_text_0_2500_0_title___0_")]
    [InlineData("7_text_20260230_2000_0_title___0_")]
    [InlineData("7_text_-2147483648_2000_0_title___0_")]
    [InlineData("7_text_0_2000_often_title___0_")]
    [InlineData("7_a;b_0_2000_0_title___0_")]
    [InlineData("7_text_0_2000_0_title___1_08009900")]
    [InlineData("1_again_0_2000_0_title___0_")]
    public void One_that_makes_no_sense_leaves_the_others_whole(string damaged)
    {
        Begin($"1_first_0_2000_0_title___0_#{damaged}#2_last_0_2000_0_title___0_");
        Leave("03-14 12:00");
        Assert.Equal(["first", "last"], Told().Select(static one => (string?)one["content"]));
        Assert.Single(Log, static line => line.Contains("is left out"));
    }

    [Fact]
    public void The_game_adds_its_own_whose_words_may_come_from_online()
    {
        Begin("", "heart;Hearts_More hearts;Full again_Come and play");
        long noon = new DateTimeOffset(2026, 3, 15, 12, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        NotifyControl.I.AddDelayNotify("heart", noon, "own title", "own text");
        NotifyControl.I.AddDelayNotify("box", noon + 60, "early", "early");
        NotifyControl.I.AddDelayNotify("box", noon + 120, "Box", "It waits");
        NotifyControl.I.AddDelayNotify("never", long.MaxValue, "", "");
        Leave("03-14 12:00");
        JsonNode[] told = Told();
        Assert.Equal(["2026-03-15 12:00", "2026-03-15 12:02"], told.Select(static one => (string?)one["startTimeStr"]));
        Assert.Contains($"{told[0]["title"]}: {told[0]["content"]}", (string[])["Hearts: Full again", "More hearts: Come and play"]);

        NotifyControl.I.ClearDelayNotifyByID("heart");
        Assert.Equal("It waits", (string?)Assert.Single(Told())["content"]);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
        Assert.Equal(["gameClearLocalNotify "], Taken("gameClear", "gameShowDelay"));
    }

    [Fact]
    public void Online_can_switch_them_off()
    {
        Begin("", "0");
        Assert.Empty(Taken("gameClear"));
        NotifyControl.I.AddDelayNotify("box", 0, "Box", "It waits");
        Leave("03-14 12:00");
        Assert.Empty(Told());
    }

    private void Begin(string entries, string texts = "")
    {
        Device.Answers[Parameter + "CommonLocalNotify"] = entries;
        Device.Answers[Parameter + "CommonDelayNotify"] = texts;
        NotifyControl.I.OnInit();
    }

    private void Leave(string now)
    {
        Wall.Now = DateTime.Parse("2026-" + now);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, true);
    }

    /// <summary>Each that the device was given since the last time.</summary>
    private JsonNode[] Told() => [.. Taken("gameShowDelayNotify").Select(static line => JsonNode.Parse(line[line.IndexOf('{')..])!)];
}
