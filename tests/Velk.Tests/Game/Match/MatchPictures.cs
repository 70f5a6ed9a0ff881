using System.Numerics;
using Engine.Rendering;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;
using GlobalEventType = NewVelk.GlobalEventType;

namespace Velk.Tests.Game.Match;

/// <summary>Every screen around a shot, in each of the <see cref="Looks"/>.</summary>
public sealed class MatchPictures() : PlayedGame(hasLetters: true)
{
    [Theory]
    [ClassData(typeof(Looks))]
    public void Every_screen_opens_without_an_error(string culture, int height)
    {
        string set = $"{culture}-{height}-";
        Start(culture, height);
        Enter(1024);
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
    [ClassData(typeof(Looks))]
    public void Every_lesson_shows_without_an_error(string culture, int height)
    {
        string set = $"{culture}-{height}-";
        Start(culture, height);
        Enter(1001);
        GuideControl.I.StartGuide(1001);
        Hand.Wait(4.6f);
        TakePicture(set + "05-lesson-ruler");
        GuideControl.I.SetGuideStep(GuideStep.Shoot);
        MsgDispatcher.SendMessage(GlobalEventType.ShowPowerSlider);
        Hand.Wait(1.2f);
        TakePicture(set + "06-lesson-power");
        PlayerControl.I.UnlockLevel(2);
        Enter(1002);
        GuideControl.I.StartGuide(1002);
        Hand.Wait(4);
        TakePicture(set + "07-lesson-touch");
        GuideControl.I.SetGuideStep(GuideStep.Over);
        PlayerControl.I.UnlockLevel(5);
        Enter(1005);
        MsgDispatcher.SendMessage(GlobalEventType.ShowFinger, true);
        Hand.Wait(1.2f);
        TakePicture(set + "08-lesson-place");
        Assert.Empty(Complaints);
    }

    private void Win(int level, int lost, bool isPerfect)
    {
        Enter(level);
        Hand.Wait(1);
        for (int i = 0; i < 4; i++) ScoreControl.I.AddComboCount();
        ScoreControl.I.ChargeCueNum(lost);
        ScoreControl.I.SetPerfect(isPerfect);
        Hand.Wait(1.5f);
        Open<WinUI>();
        Hand.Wait(4);
    }
}
