using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game;

/// <summary>What the table counts, and what comes of it.</summary>
public sealed class ScoreTests : CoreTest
{
    private static ScoreControl Score => ScoreControl.I;

    [Fact]
    public void A_level_is_lost_when_the_balls_rest_and_no_shot_is_left()
    {
        int told = 0;
        MsgDispatcher.AddEventListener(NewVelk.GlobalEventType.RefreshCueNum, _ => told++);
        Score.SetCueNum(3);
        Score.ReduceCueNum(2);
        Score.ChargeCueNum(2);
        Assert.Equal((0, 3, 2), (Score.GetCurrentCueNum(), Score.GetStartNum(), told));
        Assert.Null(GameModule.UI.GetUI<FaileUI>());
        Score.ReduceCueNum(0);
        Assert.NotNull(GameModule.UI.GetUI<FaileUI>());
    }

    [Fact]
    public void Runs_are_counted_across_shots()
    {
        for (int i = 0; i < 3; i++) Score.AddComboCount();
        Score.ResetComboCount();
        Score.AddComboCount();
        Assert.Equal((1, 3, true), (Score.GetComboCount(), Score.MaxCombo, Score.GetPerfect()));
        Score.SetPerfect(false);
        Score.ResetData();
        Assert.Equal((0, 0, true), (Score.GetComboCount(), Score.MaxCombo, Score.GetPerfect()));
    }

    [Theory]
    [InlineData(9, 7, false, StarRating.TripleStars)]
    [InlineData(9, 5, false, StarRating.DoubleStars)]
    [InlineData(9, 4, false, StarRating.SingleStar)]
    [InlineData(9, 0, true, StarRating.AllCombo)]
    [InlineData(0, 0, false, StarRating.TripleStars)]
    public void Stars_depend_on_the_shots_used(int shots, int left, bool isPerfect, StarRating stars)
    {
        Score.SetPerfect(isPerfect);
        Assert.Equal(stars, OnlineConfigControl.I.GetStarsNum(shots, left));
        Assert.Equal(shots == 0, Log.Any(line => line.Contains("评星参数错误")));
    }

    [Fact]
    public void Levels_unlock_the_other_kinds_of_play()
    {
        OnlineConfigControl online = OnlineConfigControl.I;
        List<string> unlocked = [];
        for (int level = 1; level <= 5; level++)
        {
            unlocked.Add($"{online.UnlockEightballMode()} {online.UnlockEBMode()}");
            Win(1000 + level, StarRating.SingleStar);
        }
        Assert.Equal(["False False", "False False", "False False", "True False", "True True"], unlocked);
        Assert.Equal(["CuttingPage8BGuide", "CuttingPageEBGuide"], Progress.EventDic);
        online.EatBallMode("4_0");
        Assert.Equal((false, false), (online.OpenEightballMode(), online.UnlockEightballMode()));
    }
}
