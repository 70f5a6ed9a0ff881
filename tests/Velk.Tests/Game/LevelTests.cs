using System.Numerics;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game;

public sealed class LevelTests : CoreTest
{
    private static int LastLevel => SceneControl.I.GetSceneCount();

    [Theory]
    [InlineData("(1.5,0,-2)")]
    [InlineData("( 1.5, 0, -2 )")]
    [InlineData("1.5,0,-2,7")]
    public void Places_read_in_every_form(string text) => Assert.Equal(new Vector3(1.5f, 0, -2), LayoutText.Position(text));

    [Theory]
    [InlineData(0, 1007, 10002)]
    [InlineData(1005, 1005, 10002)]
    [InlineData(10003, 1007, 10003)]
    [InlineData(200_000, 1007, 10050)]
    public void Without_a_selected_level_the_player_s_current_one_counts(int selected, int normal, int eatBall)
    {
        PlayerControl.I.UnlockLevel(7);
        PlayerControl.I.UnlockEBLevel(2);
        SceneControl.I.SetCurSelectID(selected);
        Assert.Equal((normal, eatBall), (SceneControl.I.GetSelectID(), SceneControl.I.GetSelectEBID()));
    }

    [Fact]
    public void Levels_come_from_their_tables()
    {
        SceneConfig level = SceneControl.I.GetSceneConfig(1001), eatBall = SceneControl.I.GetEBSceneConfig(10050);
        Assert.Equal(("Tarvolin_taiqiuzhuo_" + ConfigMgr.Instance.dicStageMap[1001].TN, 0), (level.TableName, level.StartSize));
        Assert.Equal((null, ConfigMgr.Instance.dicEBMap[10050].BS), (eatBall.PropRate, eatBall.StartSize));
        Assert.Same(eatBall, SceneControl.I.GetEBSceneConfig(10051));
        Assert.Equal(("0", "Level_1005"), (SceneControl.I.LevelName(1000), SceneControl.I.LevelName(1005)));
    }

    [Fact]
    public void Random_levels_can_be_played_on_every_table()
    {
        int[] range = ConfigMgr.Instance.globalDataConfig.RandomLevel;
        var tables = new HashSet<string>();
        for (int i = 0; i < 300; i++)
        {
            SceneConfig level = SceneControl.I.CreateConfig();
            tables.Add(level.TableName!);
            int balls = LayoutText.Split(level.BallNames).Length;
            Assert.InRange(balls - 1, range[0], range[1]);
            Assert.Equal(balls, level.BallVec!.Distinct().Count());
            Assert.StartsWith("0|", level.BallNames);
            Assert.True((LayoutText.Position(level.AimAtBallPos) - level.BallVec![1] with { Y = 1 }).Length() < 0.01f);
        }
        Assert.Equal(11, tables.Count);
    }

    [Fact]
    public void The_random_level_that_was_shown_is_the_one_to_play()
    {
        int id = LastLevel + 1;
        SceneConfig shown = SceneControl.I.GetSceneConfig(id, useNext: true);
        SceneControl.I.RefreshTempConfig(null);
        Assert.Same(shown, SceneControl.I.GetSceneConfig(id));
        Assert.Equal(id, shown.Id);
        Assert.NotSame(shown, SceneControl.I.GetSceneConfig(id + 1, useNext: true));
    }

    [Fact]
    public void A_table_with_few_places_gives_a_small_random_level()
    {
        foreach (BallTableConfig table in ConfigMgr.Instance.dicBallTable.Values)
            table.BallsPos = table.id.EndsWith("05") ? "(0,1,0)|(1,1,0)|(2,1,0)" : "";
        var scenes = new SceneControl();
        scenes.InitTableBallsPos(null);
        Assert.Equal(("Tarvolin_taiqiuzhuo_05", 3), (scenes.CreateConfig().TableName, scenes.CreateConfig().BallVec!.Length));
    }

    [Fact]
    public void A_mode_is_reported_when_it_changes()
    {
        GameMode[] modes = [GameMode.Normal, GameMode.EatBall, GameMode.EatBall, GameMode.EightBall];
        foreach (GameMode mode in modes) SceneControl.I.SetGameMode(mode);
        Assert.Equal(GameMode.EightBall, ConstData.GameMode);
        Assert.Equal(["EatBall", "EightBall"], Log.Where(line => line.Contains("SetMode")).Select(line => line.Split("SetMode ")[1]));
    }

    [Theory]
    [InlineData(0.5f, 2, true)]
    [InlineData(0.6f, 2, false)]
    [InlineData(0.1f, 1, false)]
    public void The_cue_ball_keeps_its_distance_from_other_balls(float distance, int number, bool isTooNear)
    {
        SceneControl.I.AddBall(Ball(1, new(distance, 5, 0)));
        Assert.Equal(isTooNear, SceneControl.I.IsCross(Ball(number, default), Vector3.Zero));
    }

    [Theory]
    [InlineData("1001 1002 1003", true)]
    [InlineData("1001 1002 1002", false)]
    [InlineData("1001 1003", false)]
    [InlineData("", false)]
    public void Other_levels_take_the_place_of_the_game_s_own_only_as_a_whole(string ids, bool isTaken)
    {
        SceneConfig[] levels = [.. ids.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(id => Level(int.Parse(id)))];
        Assert.Equal(isTaken, Record.Exception(() => SceneControl.I.OnlineConfigInit(levels)) == null);
        Assert.Equal(isTaken ? 1000 + levels.Length : 1100, LastLevel);
    }

    [Fact]
    public void A_level_that_cannot_be_built_is_refused()
    {
        Assert.Throws<FormatException>(() => SceneControl.I.OnlineConfigInit([Level(1001, table: "99")]));
        Assert.Throws<FormatException>(() => SceneControl.I.OnlineConfigInit([Level(1001, balls: "0|1|2")]));
        Assert.Throws<FormatException>(() => SceneControl.I.OnlineConfigInit([Level(1001, places: "(0,1)|(1,1,0)")]));
    }

    private static SceneConfig Level(int id, string table = "01", string balls = "0|1", string places = "(0,1,0)|(4,1,-1.4)") =>
        new(new StageMapConfig { Id = id, TN = table, ST = 9, BNa = balls, BP = places, ABP = "(4,1,-1.4)", LT = 1 });

    private static BallComponent Ball(int number, Vector3 position)
    {
        var ball = new SceneObject("ball").Add<BallComponent>();
        ball.BallNum = number;
        ball.Transform.Position = position;
        return ball;
    }
}
