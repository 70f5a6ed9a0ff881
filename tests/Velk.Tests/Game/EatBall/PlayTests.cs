using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.EatBall;

/// <summary>Eat-ball levels from the map and back to it, played with the mouse.</summary>
public sealed class PlayTests : EatBallTest
{
    private static int ShotsLeft => ScoreControl.I.GetCurrentCueNum();

    [Fact]
    public void A_new_player_wins_the_first_levels_by_what_the_eater_tells_him()
    {
        OpenMap(1);
        Hand.Click("Level1");
        for (int level = 1; level <= 3; level++)
        {
            EnterFromDialog();
            for (int texts = level switch { 1 => 3, 2 => 2, _ => 1 }; texts > 0; texts--)
            {
                WaitFor("EBNext");
                Hand.Wait(0.2f);
                Hand.Click("EBNext");
            }
            if (level == 3)
            {
                Hand.Click("BtnProp");
                AimAt(1, 0.4f); // past the large ball, so that cushions feed the eater first
            }
            while (Table.ballNum > 0) Strike(1);
            WaitFor("btnReturn");
            Hand.Wait(0.5f);
            Hand.Click("btnEnter");
            WaitFor(() => Screen<EnterLevelUI>() != null, "the next level");
            Assert.Null(Screen<GuideUI>());
        }
        Assert.Equal(4, PlayerControl.I.GetCurEBLevel());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_lost_level_goes_on_after_a_video_and_after_a_rest()
    {
        OpenMap(4);
        Enter(4);
        AimAt(-2, 0.9f);
        Strike(0.5f);
        Assert.Equal((3, 3), (ShotsLeft, Table.ballNum)); // the smallest is eaten, and the shot is paid all the same
        while (ShotsLeft > 0)
        {
            AimAt(-3.6f, -2.4f);
            Strike(0.05f);
        }
        Hand.Drag("PowerSlider/Way/Knob", new(0, -600), 3);
        Assert.True(Table.Sleep, "There was no shot left.");
        WaitFor("btnRevive");
        Hand.Wait(1);
        Hand.Click("btnRevive");
        WaitFor(() => ShotsLeft == 5 && Table.Sleep, "the table with more shots");
        Hand.Wait(1);
        CheckLeftAsItWas();

        Hand.Click("btnPause");
        Hand.Wait(0.5f);
        Hand.Click("btnHome");
        WaitFor("Level4");
        Hand.Wait(1);
        Start();
        OpenMap(4);
        Enter(4);
        CheckLeftAsItWas();
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_win_counts_although_the_game_ends_on_its_result()
    {
        OpenMap(4);
        LayTable(4, 4, "0|3", "(-2,1,0)|(0,1,0)");
        Enter(4);
        AimAt(0, 0);
        Strike(0.3f);
        WaitFor("btnReturn");
        Assert.Equal(4, PlayerControl.I.GetCurEBLevel());
        Crash();
        WaitFor(() => MineGameMain.EnterGame, "the end of the login");
        Assert.Equal(5, PlayerControl.I.GetCurEBLevel());
        Assert.Empty(Complaints);
    }

    private static void CheckLeftAsItWas()
    {
        Assert.Equal((5, 3), (ShotsLeft, Table.ballNum));
        Assert.Equal(3, Eater.Need<Eat>().Size);
        Assert.Equal([2, 4, 8], Balls.Select(ball => ball.BallNum));
    }
}
