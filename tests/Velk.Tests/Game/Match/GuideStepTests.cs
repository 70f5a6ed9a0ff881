using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.Match;

/// <summary>How the lessons go on, and what the player may do in each step.</summary>
public sealed class GuideStepTests : CoreTest
{
    private static GuideControl Guide => GuideControl.I;

    [Theory]
    [InlineData(GuideStep.Entering, true, true, true)]
    [InlineData(GuideStep.Turn, true, false, false)]
    [InlineData(GuideStep.Turning, true, true, true)]
    [InlineData(GuideStep.Shoot, true, false, false)]
    [InlineData(GuideStep.FindBall, true, false, false)]
    [InlineData(GuideStep.TapBall, true, false, true)]
    [InlineData(GuideStep.EatBall, true, false, false)]
    [InlineData(GuideStep.ExplainBall, true, false, false)]
    [InlineData(GuideStep.ExplainSize, true, false, false)]
    [InlineData(GuideStep.Over, false, true, true)]
    public void A_lesson_allows_only_what_it_teaches(int step, bool isLesson, bool canDrag, bool canTap)
    {
        if (step != GuideStep.Over) Guide.SetGuideStep(step);
        Assert.Equal((isLesson, canDrag, canTap), (Guide.IsGuiding(), Guide.CanDragRotate(), Guide.CanClickRotate()));
    }

    [Theory]
    [InlineData(1001, 1001, 0, GuideStep.Entering)]
    [InlineData(1002, 1002, 0, GuideStep.Entering)]
    [InlineData(1003, 1003, 0, GuideStep.Over)]
    [InlineData(1001, 1002, 0, GuideStep.Over)] // passed before
    [InlineData(1001, 1001, 2, GuideStep.Over)] // learned in a match
    public void Only_the_first_levels_have_a_lesson_and_only_once(int entered, int current, int learned, int step)
    {
        PlayerControl.I.UnlockLevel(current - 1000);
        GameModule.Data.SetInt(IntKey.EightBallGuide, learned, save: false);
        SceneControl.I.SetCurSelectID(entered);
        Guide.NormalModeReset();
        Assert.Equal(step, Guide.GetGuideStep());
    }

    [Fact]
    public void Explanations_follow_each_other()
    {
        List<string> told = [];
        MsgDispatcher.AddEventListener(NewVelk.GlobalEventType.GuideText, args => told.Add($"{args[0]} {args[1]} at {Guide.GetGuideStep()}"));
        MsgDispatcher.AddEventListener(NewVelk.GlobalEventType.GuideHit, args => told.Add($"shoot at {Guide.GetGuideStep()}"));
        SceneControl.I.SetCurSelectID(10002);
        foreach (int step in (int[])[GuideStep.ExplainBall, GuideStep.ExplainSize, GuideStep.Shoot]) Guide.SetGuideStep(step);
        Assert.Equal(["GuideUI.EBGuide2_2 302 at 301", "GuideUI.EBGuide2_3 102 at 302", "shoot at 102"], told);
    }
}
