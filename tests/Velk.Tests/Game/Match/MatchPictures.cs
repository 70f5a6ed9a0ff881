using System.Numerics;
using Engine.Rendering;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;
using GlobalEventType = NewVelk.GlobalEventType;

namespace Velk.Tests.Game.Match;

/// <summary>
/// Every screen around a shot as the player sees it, in languages that are set differently and on both shapes of screen. With
/// PICTURES=/some/folder in the environment they are saved there.
/// </summary>
public sealed class MatchPictures() : MatchTest(hasLetters: true)
{
    [Theory]
    [InlineData("en", 1920)]
    [InlineData("en", 2400)]
    [InlineData("de", 1920)]
    [InlineData("de", 2400)]
    [InlineData("zh-CN", 1920)]
    [InlineData("zh-CN", 2400)]
    public void Every_screen_is_drawn(string culture, int height)
    {
        string set = $"{culture}-{height}-";
        Enter(1024, culture, height);
        Hand.Wait(2);
        TakePicture(set + "11-play");
        Hand.Click("HitPointBtn");
        Hand.Wait(1);
        TakePicture(set + "16-spin");
        Hand.Click("CloseBtn");
        Hand.Wait(1);
        Hand.Click("btnPause");
        Hand.Wait(1);
        TakePicture(set + "18-pause");
        Hand.Click("btnClose");
        Hand.Wait(1);
        Open<FaileUI>();
        Hand.Wait(1);
        TakePicture(set + "21-failed");
        Assert.Empty(Complaints);

        Win(1024, 3, isPerfect: false);
        TakePicture(set + "19-won");
        Win(1024, 0, isPerfect: true);
        TakePicture(set + "20-won-perfect");
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData("en", 1920)]
    [InlineData("de", 2400)]
    [InlineData("zh-CN", 1920)]
    public void Every_lesson_is_drawn(string culture, int height)
    {
        string set = $"{culture}-{height}-";
        Enter(1001, culture, height);
        GuideControl.I.StartGuide(1001);
        Hand.Wait(4.6f);
        TakePicture(set + "05-lesson-ruler");
        GuideControl.I.SetGuideStep(GuideStep.Shoot);
        MsgDispatcher.SendMessage(GlobalEventType.ShowPowerSlider);
        Hand.Wait(1.2f);
        TakePicture(set + "06-lesson-power");
        PlayerControl.I.UnlockLevel(2);
        GoTo(1002);
        GuideControl.I.StartGuide(1002);
        Hand.Wait(4);
        TakePicture(set + "07-lesson-touch");
        GuideControl.I.SetGuideStep(GuideStep.Over);
        PlayerControl.I.UnlockLevel(5);
        GoTo(1005);
        MsgDispatcher.SendMessage(GlobalEventType.ShowFinger, true);
        Hand.Wait(1.2f);
        TakePicture(set + "08-lesson-place");
        Assert.Empty(Complaints);
    }

    private void Win(int level, int lost, bool isPerfect)
    {
        GoTo(level);
        Hand.Wait(1);
        for (int i = 0; i < 4; i++) ScoreControl.I.AddComboCount();
        ScoreControl.I.ChargeCueNum(lost);
        ScoreControl.I.SetPerfect(isPerfect);
        Hand.Wait(1.5f);
        Open<WinUI>();
        Hand.Wait(4);
    }
}
