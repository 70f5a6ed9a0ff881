using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.EatBall;

/// <summary>
/// Every screen of eat-ball as the player sees it, in languages that are set differently and on both shapes of screen. With
/// PICTURES=/some/folder in the environment they are saved there.
/// </summary>
public sealed class EatBallPictures() : EatBallTest(hasLetters: true)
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
        Start(culture, height);
        string set = $"{culture}-{height}-";
        OpenMap(1);
        Screen<BottomPageCuttingUI>()!.StartGuide(GameMode.EatBall);
        Hand.Wait(1);
        TakePicture(set + "31-mode-opens");
        Hand.Wait(1);
        Hand.Click("GuideMask");
        Hand.Wait(2);
        Enter(1);
        for (int text = 1; text <= 3; text++)
        {
            WaitFor("EBNext");
            Hand.Wait(0.3f);
            TakePicture($"{set}34-lesson-{text}");
            Hand.Click("EBNext");
        }
        Hand.Wait(0.5f);
        TakePicture(set + "34-lesson-4");
        while (Table.ballNum > 0) Strike(1);
        WaitFor("btnReturn");
        Hand.Wait(0.5f);
        TakePicture(set + "36-won");

        Start(culture, height);
        OpenMap(7);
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
