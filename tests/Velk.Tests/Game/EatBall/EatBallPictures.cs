using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;
using Velk.Tests.Game.Table;

namespace Velk.Tests.Game.EatBall;

/// <summary>Every screen of eat-ball, in each of the <see cref="Looks"/>.</summary>
public sealed class EatBallPictures() : TableGame(level: null, hasLetters: true)
{
    [Theory]
    [ClassData(typeof(Looks))]
    public void Every_screen_opens_without_an_error(string culture, int height)
    {
        Start(culture, height);
        string set = $"{culture}-{height}-";
        EnterEatBallMap(1);
        Screen<BottomPageCuttingUI>()!.StartGuide(GameMode.EatBall);
        Hand.Wait(1);
        TakePicture(set + "31-mode-opens");
        Hand.Wait(1);
        Hand.Click("GuideMask");
        Hand.Wait(2);
        EnterFromMap(1);
        for (int text = 1; text <= 3; text++)
        {
            WaitFor("EBNext");
            Hand.Wait(0.3f);
            TakePicture($"{set}34-lesson-{text}");
            Hand.Click("EBNext");
        }
        Hand.Wait(0.5f);
        TakePicture(set + "34-lesson-4");
        while (Table.ballNum > 0) Shoot(1);
        WaitFor("btnReturn");
        Hand.Wait(0.5f);
        TakePicture(set + "36-won");

        Start(culture, height);
        EnterEatBallMap(7);
        TakePicture(set + "32-map");
        Hand.Click("Level7");
        Hand.Wait(1);
        TakePicture(set + "33-entry");
        EnterFromDialog();
        Hand.Wait(0.5f);
        TakePicture(set + "35-play");
        Assert.Empty(Complaints);
    }
}
