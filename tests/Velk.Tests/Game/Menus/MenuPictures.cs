using System.Numerics;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Menus;

/// <summary>Every screen of the menus, in each of the <see cref="Looks"/>.</summary>
public sealed class MenuPictures() : PlayedGame(hasLetters: true)
{
    [Theory]
    [ClassData(typeof(Looks))]
    public void Every_screen_opens_without_an_error(string culture, int height)
    {
        Start(culture, height);
        string set = $"{culture}-{height}-";
        WaitFor("Progress");
        TakePicture(set + "01-loading-off");
        LogIn();
        PassLevels(18);
        GameModule.Data.SetInt(IntKey.ShareUIEndTime, int.MaxValue, save: false); // else sharing offers itself
        Hand.Wait(0.15f);
        TakePicture(set + "02-loading");
        WaitFor("StartBtn");
        Hand.Wait(0.5f);
        TakePicture(set + "03-loading-ready");
        Hand.Click("StartBtn");
        Hand.Wait(3);
        TakePicture(set + "09-home");
        Look<EnterLevelUI>("Bar/8", "btnClose", set + "10-level-entry");
        Look<SettingUI>("btnSetting", "CloseBtn", set + "45-settings");
        Look<PersonalInfoUI>("HeadButton", "CloseBtn", set + "46-player");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_new_player_sees_his_first_level()
    {
        Start();
        WaitFor("StartBtn");
        Hand.Click("StartBtn");
        Hand.Wait(3);
        TakePicture("new-09-home");
        Hand.Click("EightBall/Lock");
        Hand.Wait(0.7f);
        TakePicture("new-37-pop-text");
        Screen<BottomPageCuttingUI>()!.StartGuide(GameMode.EatBall);
        Hand.Wait(1.7f);
        TakePicture("new-31-mode-opens");
        Hand.Click("GuideMask");
        Hand.Wait(0.5f);
        TakePicture("new-31-mode-flies");
        Assert.Empty(Complaints);
    }

    /// <summary>Opens a screen, takes its picture, and closes it.</summary>
    private void Look<T>(string opener, string closer, string name) where T : BaseUI
    {
        Hand.Click(opener);
        Hand.Wait(1);
        Assert.NotNull(Screen<T>());
        TakePicture(name);
        Hand.Click(closer);
        Hand.Wait(0.5f);
        Assert.Null(Screen<T>());
    }

    /// <summary>Lets all levels before one be passed, each with another result.</summary>
    private static void PassLevels(int number)
    {
        PlayerControl.I.UnlockLevel(number);
        for (int i = 0; i < number - 1; i++) PlayerControl.I.GetLevelData()[i].starRating = (StarRating)(i * 7 % 4);
    }
}
