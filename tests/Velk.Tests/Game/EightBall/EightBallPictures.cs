using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.EightBall;

/// <summary>Every screen of a match, in each of the <see cref="Looks"/>.</summary>
public sealed class EightBallPictures() : PlayedGame(hasLetters: true)
{
    private static EightBallControl Match => EightBallControl.I;

    [Theory]
    [ClassData(typeof(Looks))]
    public void Every_screen_opens_without_an_error(string culture, int height)
    {
        Start(culture, height);
        LogIn();
        RandomHelper.Seed(7);
        PlayerControl.I.UnlockLevel(18);
        for (int id = 1001; id < 1006; id++) GameModule.Data.SetEightBallLevelDataState(id, LevelState.Passed);
        GameModule.Data.SetEightBallLevelDataState(1006, LevelState.Playing);
        GameModule.Data.SetEightBallCurLevel(1006);
        GameModule.Data.SetInt(IntKey.ShareUIEndTime, int.MaxValue, save: false); // else sharing offers itself
        OnlineConfigControl.I.ForecastEnhanceControl("1");
        PersonalInfoControl.I.SetPropForecastLineCount(2);
        CueControl.I.SetShowID(0);
        GameModule.Data.AddEvent(EventData.CuttingPage8BGuide);
        string set = $"{culture}-{height}-";
        EnterMap();
        TakePicture(set + "38-opens");
        Hand.Click("GuideMask");
        Hand.Wait(2);
        Hand.Click("EightBall");
        Hand.Wait(1.5f);
        TakePicture(set + "39-lobby");

        Hand.Click("EnterBtn");
        Match.CreatEtPoolGameInfoGuide();
        Until(() => Match.InGame);
        Hand.Wait(1.2f);
        TakePicture(set + "40-break");
        new MousePlayer(this).Play();
        Hand.Wait(12);
        MatchGame.Lay(
            (0, 0.4f, 0.1f), (3, 3, -0.9f), (1, 2.8f, 1.8f), (6, -0.4f, -1.5f), (4, -0.4f, 1.6f), (8, 3.8f, 0.8f),
            (11, 1.1f, 2.3f), (14, -2.6f, -0.9f), (10, -3.6f, 1.9f), (13, -2, 2.3f), (15, 1.8f, -1.7f));
        MatchGame.GiveTurn(Player.PlayerIndex.PlayerA);
        Hand.Click("ForecastLineOrdinary");
        new MousePlayer(this).AimAt(new(2.72f, 0, -0.68f));
        foreach (int ball in (int[])[9, 2, 5, 12, 7]) MsgDispatcher.SendMessage(NewVelk.GlobalEventType.MoveRailWay, true, 0f, ball);
        GameModule.UI.GetUI<EightBallPlayUI>()!.BallStop();
        Hand.Wait(2);
        TakePicture(set + "41-play");

        MatchGame.GiveTurn(Player.PlayerIndex.PlayerB, isFreeBall: true);
        Match.SendMessageToUI("8Ball8");
        Hand.Wait(2.6f);
        TakePicture(set + "42-theirs");

        Match.SettleGame(true);
        Match.EndGame();
        Hand.Wait(2.5f);
        TakePicture(set + "43-won");
        Hand.Click("btnReturn");
        Hand.Wait(1);
        GameModule.UI.Close<BoxUI>();
        Hand.Wait(2);
        Hand.Click("EnterBtn");
        Until(() => Match.InGame);
        Hand.Click("btnPause");
        Hand.Wait(0.5f);
        Hand.Click("btnHome");
        Hand.Wait(1.5f);
        TakePicture(set + "44-lost");
        Assert.Empty(Complaints);
    }
}
