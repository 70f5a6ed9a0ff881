using GameFramework;
using NewVelk;

namespace Velk.Tests.Game;

/// <summary>The whole game, from its packed content and as the program starts it, but for the window.</summary>
public sealed class StartTests : PlayedGame
{
    public StartTests() => LogIn();

    private static ProcedureBase? Procedure => GameFrameEntry.GetModule<ProcedureManager>().CurrentProcedure;

    private static PlayerData Progress => GameModule.Data.GetData();

    [Fact]
    public void The_game_comes_up_without_a_complaint()
    {
        Hand.Wait(1);
        Assert.Empty(Complaints);
        Assert.IsType<ProcedureStarGame>(Procedure);
        Assert.Equal((GameState.Ready, 2, 60), (GameStateControl.I.gameState, Host.Clock.Scale, Host.Screen.FrameRate));
        Assert.False(PlayerControl.I.FirstEnter());
        ProcessControl.StartsWithLesson = true;
        Assert.True(PlayerControl.I.FirstEnter());
    }

    [Fact]
    public void What_the_player_did_is_there_the_next_time()
    {
        SceneControl.I.SetCurSelectID(1001);
        PlayerControl.I.LevelPass(StarRating.TripleStars);
        PlayerControl.I.MovedWhiteBall();
        PlayerControl.I.ChangeSound();
        PersonalInfoControl.I.SetName("Ada");
        LevelConfigControl.I.SetCurConfig(SceneControl.I.GetSceneConfig(1003), GameMode.Normal);
        Start();
        LogIn();
        Assert.Equal((2, true), (Progress.curLevel, Progress.MovedWhiteBall));
        Assert.Equal((0, "Ada"), (PlayerControl.I.GetSound(), PersonalInfoControl.I.name));
        Assert.True(LevelConfigControl.I.GetLevelConfig().CanResume(1003, GameMode.Normal));
    }

    [Theory]
    [InlineData(1003, 0.8f)]
    [InlineData(10001, 0.3f)]
    public void A_level_left_in_the_middle_waits_for_the_player(int level, float power)
    {
        string rack = PlacesAt(level);
        Strike(power);
        Hand.Wait(20);
        (string rest, int shots) = (Places(), ScoreControl.I.GetCurrentCueNum());
        Assert.NotEqual(rack, rest);
        Start();
        LogIn();
        Assert.Equal((rest, shots), (PlacesAt(level), ScoreControl.I.GetCurrentCueNum()));
    }

    [Fact]
    public void Looking_away_saves_and_pauses()
    {
        List<object> pauses = [];
        MsgDispatcher.AddEventListener(NewVelk.GlobalEventType.GamePause, args => pauses.Add(args[0]));
        string save = GamePath.Instance.MineGameDataPath + "PlayerModel.txt";
        MineGameMain.EnterGame = false;
        Host.SetFocus(false);
        Assert.Equal((0, false), (pauses.Count, File.Exists(save)));
        Host.SetFocus(true);
        MineGameMain.EnterGame = true;
        Host.SetFocus(false);
        Host.SetFocus(true);
        Assert.True(File.Exists(save));
        GlobalData.IsLookVideo = true;
        Host.SetFocus(false);
        Assert.Equal([true, false], pauses);
    }

    [Theory]
    [InlineData("Start Fail Victory", true)]
    [InlineData("Start Fail", false)]
    [InlineData("Start Victory Ready", false)]
    public void The_table_is_closed_once_a_level_is_won(string states, bool isOver)
    {
        foreach (string state in states.Split(' ')) MsgDispatcher.SendMessage("Relax_ChangeGameState", Enum.Parse<GameState>(state));
        Assert.Equal((isOver, states.Split(' ')[^1]), (SceneControl.I.GameOver, $"{GameStateControl.I.gameState}"));
    }

    [Fact]
    public void A_save_whose_file_is_damaged_costs_no_start()
    {
        string save = GamePath.Instance.MineGameDataPath + "PlayerModel.txt";
        Host.Dispose();
        File.Delete(save + ".previous");
        File.WriteAllText(save, "not what was written");
        Start();
        LogIn();
        Assert.Equal(1, Progress.curLevel);
        Assert.Equal("not what was written", File.ReadAllText(save + ".damaged"));
        Assert.Contains(Log, line => line.Text.Contains("damaged"));
    }

    [Theory]
    [InlineData("PlayerModel", """{"curLevel":6,"levelDataList":null,"EBDataList":null,"EightBallLevelDataList":null,"IntDic":null,"EventDic":null}""")]
    [InlineData("PlayerModel", """{"curLevel":6,"levelDataList":[null],"EBDataList":[null],"EightBallLevelDataList":[null],"firstEnter":null}""")]
    [InlineData("LevelConfigModel", """{"mode":0,"scoreData":null,"sceneConfig":null}""")]
    [InlineData("CueModel", """{"dataList":[null],"UsingCueID":1001}""")]
    public void A_save_with_gaps_can_be_played(string key, string text)
    {
        LocalFileCipher.SaveGameDataFile(key, text, perUser: true);
        DataManagerPool.SetSaveDisabled(true);
        Start();
        Enter(1004);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void What_the_player_earned_beside_the_levels_survives_a_crash()
    {
        SharePanelManager share = DataManagerPool.Instance.GetModel<SharePanelManager>()!;
        share.SetIsClickShareBtn(true);
        Host.SetFocus(false);
        Host.SetFocus(true);
        PersonalInfoControl.I.AddEightBalltotalCount(won: true);
        Crash();
        LogIn();
        Assert.Equal((1, 1), (DataManagerPool.Instance.GetModel<SharePanelManager>()!.GetNowProgress(), PersonalInfoControl.I.eightBall_winCount));
    }

    [Theory]
    [InlineData(2160, 0)]
    [InlineData(2400, 85)]
    public void A_tall_screen_may_have_a_notch(int height, float notch)
    {
        Start(height: height);
        LogIn();
        Assert.Equal((notch, notch > 0), (AppSetting.BangsPixel, AppSetting.IsBangs));
    }

    [Fact]
    public void The_game_makes_room_for_another_one_and_comes_back()
    {
        MineGameMain entry = Host.Scenes.FindComponent<MineGameMain>()!;
        SceneControl before = SceneControl.I;
        PlayerControl.I.MovedWhiteBall();
        GameFrameEntry.StartGame("NewVelk", "");
        Hand.Wait(0.5f);
        Assert.True(entry.IsDestroyed);
        Assert.False(MineGameMain.EnterGame);
        LogIn();
        Assert.NotSame(before, SceneControl.I);
        Assert.IsType<ProcedureStarGame>(Procedure);
        Assert.True(Progress.MovedWhiteBall);
        Hand.Wait(1);
        Assert.False(Host.Scenes.Find("TransitionAnimaView/imgObj")!.Need<Engine.UI.Image>().Enabled);
        Assert.Empty(Complaints);
    }

    /// <summary>Goes to a level's table, and tells where its balls lie.</summary>
    private string PlacesAt(int level)
    {
        Enter(level);
        Hand.Wait(1);
        return Places();
    }

    private static string Places() => LevelConfigControl.I.GetLevelConfig().sceneConfig.BallPositions!;
}
