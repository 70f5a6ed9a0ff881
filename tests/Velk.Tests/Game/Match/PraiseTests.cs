using System.Numerics;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;
using GlobalEventType = NewVelk.GlobalEventType;

namespace Velk.Tests.Game.Match;

public sealed class PraiseTests : PlayedGame
{
    [Theory]
    [InlineData("en", "")]
    [InlineData("de", "")]
    [InlineData("zh-CN", "-cn")]
    public void Balls_in_a_row_are_praised_in_the_players_language(string culture, string ending)
    {
        Start(culture);
        Enter(1003);
        ScoreControl.I.AddComboCount();
        ScoreControl.I.AddContinuousCount();
        Hand.Wait(0.1f);
        Assert.False(IsShown($"EffectRoot/combo{ending}") || IsShown($"AmazingtRoot/amazing{ending}"), "One ball is nothing special.");
        ScoreControl.I.AddComboCount();
        ScoreControl.I.AddContinuousCount();
        Hand.Wait(0.1f);
        Assert.True(IsShown($"EffectRoot/combo{ending}") && IsShown($"AmazingtRoot/amazing{ending}"));
        ComboUI combo = Screen<ComboUI>()!;
        combo.Show(LangImgType.Perfect);
        combo.Show(LangImgType.Perfect);
        Hand.Wait(0.1f);
        Assert.Single(combo.Get("EffectRoot").Transform.Children, child => child.Object.Name == "perfect" + ending);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void One_number_tells_of_balls_potted_shortly_after_each_other()
    {
        Enter(1003);
        for (int i = 0; i < 3; i++)
        {
            ScoreControl.I.AddComboCount();
            Hand.Wait(0.3f);
        }
        Assert.Single(Screen<ComboUI>()!.Get("EffectRoot").Transform.Children);
    }

    [Fact]
    public void Earlier_praise_makes_room()
    {
        Enter(1003);
        ComboUI combo = Screen<ComboUI>()!;
        IReadOnlyList<Transform> praises = combo.Get("AmazingtRoot").Transform.Children;
        combo.Show(LangImgType.Continuous);
        Hand.Wait(0.2f);
        combo.Show(LangImgType.Continuous);
        Hand.Wait(0.2f);
        Assert.Equal([0, 0], praises.Select(praise => praise.LocalPosition.Y));
        combo.Show(LangImgType.Combo);
        Hand.Wait(0.1f);
        combo.Show(LangImgType.Continuous);
        Hand.Wait(0.1f);
        Assert.Equal([100, 100, 0], praises.Select(praise => MathF.Round(praise.LocalPosition.Y)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_cue_ball_can_be_placed_and_whoever_has_never_done_it_is_told_how(bool hasDoneIt)
    {
        Enter(1003);
        if (hasDoneIt) PlayerControl.I.MovedWhiteBall();
        MsgDispatcher.SendMessage(GlobalEventType.ShowFinger, true);
        Hand.Wait(0.2f);
        Assert.Equal((true, !hasDoneIt, !hasDoneIt), (IsShown("Finger"), IsShown("HandImage"), IsShown("Tips")));
        Assert.False(IsShown("Mask"));
        Vector3 before = SceneControl.I.GetWhiteBall()!.Transform.Position;
        Hand.Drag("Finger", new(60, -70));
        Assert.True(Vector3.Distance(before, SceneControl.I.GetWhiteBall()!.Transform.Position) > 0.4f);
        Assert.False(IsShown("HandImage") || IsShown("Tips"));
        MsgDispatcher.SendMessage(GlobalEventType.ShowFinger, false);
        Hand.Wait(0.2f);
        Assert.Equal((false, null), (IsShown("Finger"), Screen<GuideUI>()));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Nobody_is_told_to_place_the_cue_ball_before_he_has_a_shot()
    {
        Enter(1003);
        ScoreControl.I.SetCueNum(0);
        MsgDispatcher.SendMessage(GlobalEventType.ShowFinger, true);
        Hand.Wait(0.2f);
        Assert.Null(Screen<GuideUI>());
        ScoreControl.I.AddCueNum(5);
        Hand.Wait(0.2f);
        Assert.True(IsShown("Tips"));
    }
}
