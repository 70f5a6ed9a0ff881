using Engine.UI;
using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Sdk;

/// <summary>When the player is asked for permissions, and his reward for one of them.</summary>
public sealed class PermissionTests : SdkTest
{
    private readonly Platform platform = new();

    public PermissionTests()
    {
        AppSetting.EPlatformType = EReleasePlatform.RPWebGL_DY;
        ORVSDKManager.Instance.otherPlatformSdk = platform;
    }

    /// <summary>Each moment is a count of home screens and the seconds played.</summary>
    [Theory]
    [InlineData("3_120", "", "2 999, 3 119", "3 120", "3_120")]
    [InlineData("abc", "2_60", "1 99, 2 59", "2 60", "2_60")]
    [InlineData("1_2_3", "x", "0 0", "1 0", "")]
    [InlineData("9_x", "", "0 0", "1 0", "")]
    [InlineData(null, "2_60", "0 0", "1 0", "2_60")]
    public void Notifications_are_asked_for_when_the_online_parameter_says(string? online, string stored, string early, string due, string kept)
    {
        platform.Parameters["Notice_touchtime"] = online;
        GlobalData.NoticeTouchtime = stored;
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        foreach (string moment in early.Split(", ")) Trigger(moment);
        Assert.Empty(platform.Calls);
        Trigger(due);
        Assert.Equal(["notices"], platform.Calls);
        Assert.Equal((1, kept), (GlobalData.NoticeCount, GlobalData.NoticeTouchtime));
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("x_1", false)]
    [InlineData("1_0", true)]
    public void Tracking_is_asked_for_only_where_a_parameter_says_when(string online, bool isAsked)
    {
        platform.Parameters["IDFA_touchtime"] = online;
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        Trigger("5 500");
        Assert.Equal(isAsked, platform.Calls.Contains("tracking"));
    }

    [Fact]
    public void Tracking_goes_first_and_notifications_follow_once_it_is_decided()
    {
        platform.Parameters["IDFA_touchtime"] = "1_0";
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        Assert.Contains(Log, static line => line.EndsWith("重复的权限申请=[IDFA]"));
        Trigger("1 0");
        platform.Tracking = 1;
        Trigger("2 0");
        Assert.Equal(["tracking", "notices"], platform.Calls);
        PermissionMgr.Shutdown();
        Trigger("3 0");
        Assert.Equal(2, platform.Calls.Count);
    }

    [Fact]
    public void While_the_game_is_reviewed_only_tracking_is_asked_for()
    {
        platform.Review = 1;
        platform.Tracking = 0;
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        PermissionMgr.ActivelyRequestPermission(PermissionType.Push);
        Trigger("1 60");
        Assert.Empty(platform.Calls);
        Trigger("2 60");
        Assert.Equal(["tracking"], platform.Calls);
    }

    [Fact]
    public void A_player_who_wants_notifications_is_led_to_the_settings_once_he_was_asked()
    {
        PermissionMgr.ActivelyRequestPermission(PermissionType.Push);
        Assert.Contains(Log, static line => line.EndsWith("没有定义[Push]权限"));
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        PermissionMgr.ActivelyRequestPermission(PermissionType.Push);
        PermissionMgr.ActivelyRequestPermission(PermissionType.Push);
        Assert.Equal(["notices", "settings"], platform.Calls);
    }

    [Theory]
    [InlineData("1", 0, 0, 0, true, IDFAState.NoOpenIDFA)]
    [InlineData("1", 0, 1, 0, true, IDFAState.NoReceiveAward)]
    [InlineData("1", 0, 1, 1, false, IDFAState.ReceiveAward)]
    [InlineData("1", 0, 0, 1, false, IDFAState.ReceiveAward)]
    [InlineData("1", 0, 2, 1, false, IDFAState.NoIDFA)]
    [InlineData("0", 0, 1, 0, false, IDFAState.NoReceiveAward)]
    [InlineData("1", 1, 1, 0, false, IDFAState.NoReceiveAward)]
    public void The_reward_for_tracking_is_offered_while_it_can_be_had(
        string online, int review, int tracking, int received, bool isOffered, IDFAState state)
    {
        platform.Parameters["IDFA_Game_Velk"] = online;
        (platform.Review, platform.Tracking, GlobalData.IDFAReceiveAward) = (review, tracking, received);
        Assert.Equal((isOffered, state), (IDFAHelper.RefreshIDFAEnterState(), IDFAHelper.State));
    }

    [Fact]
    public void Who_allows_tracking_in_the_settings_finds_his_reward_given()
    {
        int rewards = 0;
        IDFAMono entry = Offer(() => rewards++);
        Play(1);
        Assert.Equal((true, false, false), Shown(entry));
        entry.btnOpenIDFA.Click();
        platform.Tracking = 0;
        entry.btnOpenIDFA.Click();
        Assert.Equal(["once Click_Velk", "tracking", "once Click_Velk", "preferences"], platform.Calls);

        platform.Tracking = 1;
        Play(15, 0.1f);
        Assert.Equal((false, false, true), Shown(entry));
        Assert.Equal((1, 1, 1), (rewards, GlobalData.IDFAIsOpen, GlobalData.IDFAReceiveAward));
    }

    [Fact]
    public void Who_allowed_tracking_before_takes_his_reward_himself()
    {
        int rewards = 0;
        platform.Tracking = 1;
        IDFAMono entry = Offer(() => rewards++);
        Play(30, 0.1f);
        Assert.Equal((0, (false, true, false)), (rewards, Shown(entry)));
        entry.btnReceiveAward.Click();
        Assert.Equal((1, (false, false, true)), (rewards, Shown(entry)));
    }

    private static void Trigger(string moment)
    {
        string[] parts = moment.Split(' ');
        PermissionMgr.TriggerRequestPermission(int.Parse(parts[0]), float.Parse(parts[1]));
    }

    private static IDFAMono Offer(Action reward)
    {
        IDFAMono entry = new SceneObject("Entry").Add<IDFAMono>();
        entry.btnOpenIDFA = new SceneObject("Open", layout: true).Add<Button>();
        entry.btnReceiveAward = new SceneObject("Receive", layout: true).Add<Button>();
        entry.objReceiveTips = new("Received");
        entry.ReceiveAwardCallBack = reward;
        return entry;
    }

    private static (bool Open, bool Receive, bool Received) Shown(IDFAMono entry) =>
        (entry.btnOpenIDFA.Object.Active, entry.btnReceiveAward.Object.Active, entry.objReceiveTips.Active);

    /// <summary>The platform of a mini-game: only there can the player be asked.</summary>
    private sealed class Platform : ISDK
    {
        public Dictionary<string, string?> Parameters { get; } = [];

        public List<string> Calls { get; } = [];

        public int Tracking { get; set; } = -1;

        public int Review { get; set; }

        public override string? GetOnlineConfigParams(string param) => Parameters.GetValueOrDefault(param);

        public override int GetDesignModeStatic() => Review;

        public override int GetATTrackStateStatic() => Tracking;

        public override void ShowAllowedUserATTrackStatic() => Calls.Add("tracking");

        public override void ShowAllowedUserNotificationStatic() => Calls.Add("notices");

        public override void JumpToAppSetting() => Calls.Add("settings");

        public override void ShowPreferences() => Calls.Add("preferences");

        public override void OnEventOnlyOnce(string event_id, string label) => Calls.Add("once " + label);
    }
}
