using System.Numerics;
using Engine.UI;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;
using Velk.Tests.Game.EightBall;

namespace Velk.Tests.DevTools;

/// <summary>The testers' panel in the running game.</summary>
public sealed class GameMenuTests : DebuggerTest
{
    [Fact]
    public void Testers_find_the_panel_where_they_left_it()
    {
        StartOn("{}");
        Hand.Wait(3);
        Assert.False(IsShown("MiniPanel"));

        StartOn("""{"onlineParameters":{"gm_tool_param":"1"}}""");
        EnterMap();
        MakeGesture();
        WaitFor("MiniPanel");
        Vector2 home = Hand.PlaceOf(Hand.Find("MiniPanel"));
        Hand.Drag("MaxWinButton", new(0, -300));
        Assert.Equal(home, Hand.PlaceOf(Hand.Find("MiniPanel")));
        Hand.Drag(home + new Vector2(-124, 67), new(2000, -500));
        Vector2 edge = Hand.PlaceOf(Hand.Find("MiniPanel"));
        Assert.True(Vector2.Distance(new(1080 - 132, home.Y - 500), edge) < 1, $"It stops at {edge}.");
        GameFrameEntry.StartGame("NewVelk", ""); // another game, and back
        Hand.Wait(2);
        WaitFor("MiniPanel");
        Start();
        EnterMap();
        MakeGesture();
        WaitFor("MiniPanel");
        Assert.Equal(edge, Hand.PlaceOf(Hand.Find("MiniPanel")));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void The_panel_stays_in_reach_when_the_window_becomes_lower()
    {
        StartOn("""{"isForTesters":true}""");
        Host.Screen.Size = new(1080, 2400);
        EnterMap();
        WaitFor("MiniPanel");
        Vector2 home = Hand.PlaceOf(Hand.Find("MiniPanel"));
        Hand.Drag(home + new Vector2(-124, 67), new(0, -3000));
        float foot = Hand.PlaceOf(Hand.Find("MiniPanel")).Y;
        Host.Screen.Size = new(1080, 1920);
        Hand.Wait();
        Assert.Equal(foot, Hand.PlaceOf(Hand.Find("MiniPanel")).Y, 1f);
    }

    [Fact]
    public void Hidden_buttons_come_back_even_when_time_stands_still()
    {
        OpenPanel();
        Choose("系统", "开关侧面gm");
        Hand.Click("btnMinimize");
        Hand.Click("speed=0");
        Choose("系统", "显示/隐藏全部按钮");
        Assert.False(IsShown("MiniPanel"));
        Assert.False(IsShown("btnSetting"));
        MakeGesture();
        Choose("系统", "显示/隐藏全部按钮");
        Assert.True(IsShown("btnSetting"));
        Hand.Click("btnMinimize");
        Hand.Click("speed=2");
        Assert.Equal(2, Host.Clock.Scale);
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(1003, "", 1)]
    [InlineData(1003, "x", 1)]
    [InlineData(1003, "8", 8)]
    [InlineData(10003, "6", 6)]
    public void A_typed_level_is_the_next_one_after_a_win(int at, string typed, int next)
    {
        StartOn("""{"isForTesters":true}""");
        Enter(at);
        WaitFor("MaxWinButton");
        Hand.Click("MaxWinButton");
        Hand.Click("textInputField");
        Hand.Type(typed);
        Choose("Main", "通过输入关卡");
        Assert.Equal(next, at > ConstData.EBLevelStartNum ? PlayerControl.I.GetCurEBLevel() : PlayerControl.I.GetCurLevel());
        Assert.Equal(next > 1, Screen<WinUI>() != null || Screen<EBWinUI>() != null);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_match_ends_at_a_touch_but_only_one_that_is_played()
    {
        OpenPanel();
        SceneControl.I.SetGameMode(GameMode.EightBall);
        Choose("Main", "8球模式失败");
        Assert.Equal(0, PersonalInfoControl.I.eightBall_totalCount);

        EightBallControl.I.CreatEtPoolGameInfo();
        SceneControl.I.LoadEightBallScene(EightBallControl.I.StartGameDelayed);
        Until(static () => EightBallControl.I.InGame);
        Hand.Wait(0.5f);
        MatchGame.GiveTurn(Player.PlayerIndex.PlayerA);
        Hand.Click("系统");
        Hand.Click("隐藏Debugsystem"); // it lies on the power slider
        Hand.Click("textInputField");
        Hand.Type("12");
        Hand.Click("btnMinimize");
        Strike(0.3f);
        Until(static () => !MatchGame.Table.Sleep);
        Choose("Main", "指定球进袋测试");
        Hand.Wait(0.5f);
        Assert.Contains(12, MatchGame.Match.allEnterBalls);

        Choose("Main", "8球模式失败");
        Until(static () => Screen<EightBallSettleUI>() != null);
        Assert.Equal((1, 0), (PersonalInfoControl.I.eightBall_totalCount, PersonalInfoControl.I.eightBall_winCount));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Buttons_for_videos_can_hide_that_they_are()
    {
        OpenPanel();
        Open<FaileUI>(true);
        Image icon = Hand.Find("btnRevive").GetAllBelow<Image>().Single(static image => image.Sprite?.Name == "glyph-video");
        Choose("系统", "显示/隐藏激励视频图标");
        Assert.False(icon.Enabled);
        Hand.Click("显示/隐藏激励视频图标");
        Assert.True(icon.Enabled);
    }

    [Fact]
    public void Nothing_runs_on_behind_the_pause()
    {
        OpenPanel();
        Choose("系统", "开关侧面gm");
        Hand.Click("btnMinimize");
        Hand.Click("speed=0.5");
        Assert.Equal(0.5f, Host.Clock.Scale);
        Open<PauseUI>();
        Hand.Click("speed=1");
        Assert.Equal(0, Host.Clock.Scale);
    }

    [Fact]
    public void The_language_changes_at_a_touch()
    {
        OpenPanel();
        Choose("系统", "多语言界面");
        Hand.Click("德语");
        Assert.Equal(ELangType.Ge, GameModule.Lang.LangType);
        Hand.Click("Btn_Close");
        Assert.False(IsShown("德语"));
        Hand.Click("MaxWinButton");
        Hand.Click("基本信息");
        Assert.True(IsShown("当前语言 :[Ge]"));
        int lines = Log.Count;
        Hand.Wait(0.2f);
        Assert.Equal(lines, Log.Count);
    }

    [Fact]
    public void The_list_of_tests_has_its_widgets()
    {
        LogIn();
        Open<GameCollectionTestUI>();
        var item = new GCTestItem();
        item.Instantiate(Screen<GameCollectionTestUI>()!.GCTestItem, Screen<GameCollectionTestUI>()!.transform);
        Assert.NotNull(item.Image);
        Assert.Empty(Complaints);
    }

    private void OpenPanel()
    {
        StartOn("""{"isForTesters":true}""");
        EnterMap();
        WaitFor("MaxWinButton");
    }

    private void Choose(string tab, string entry)
    {
        if (Hand.TryFind("MaxWinButton") is { } small) Hand.Click(small);
        Hand.Click(tab);
        Hand.Click(entry);
    }

    private void MakeGesture()
    {
        for (int i = 0; i < 5; i++) Hand.Click(new Vector2(540, 1900));
        Hand.Wait(0.5f);
    }
}
