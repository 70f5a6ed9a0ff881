using System.Numerics;
using Engine.UI;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;
using Velk.Tests.Game.Players;
using Velk.Tests.Game.Table;

namespace Velk.Tests.Game.Rewards;

/// <summary>Level 1005 is the first one with boxes: they hold a piece of cue 1003, and all of cue 1002.</summary>
public sealed class FirstBoxTests() : TableGame(level: null)
{
    private const int Level = 1005, House = 1001, Won = 1002, Begun = 1003;

    /// <summary>Where the player stands when his game ends.</summary>
    public enum Stage { Table, Result, Map, Opening, Flying, Summary, Choice }

    private static string TableCue => CueControl.I.GetCurCue()!.Name;

    [Fact]
    public void The_winner_plays_on_with_the_cue_that_he_has_won()
    {
        GoTo(Stage.Choice);
        Hand.Click("Toggle1");
        Hand.Click("EnterBtn");
        Hand.Wait(0.5f);
        Assert.Equal($"{House}", TableCue);
        Hand.Click("btnPause");
        WaitFor("btnHome");
        Hand.Wait(0.5f);
        Hand.Click("btnHome");
        WaitFor("btnCue");
        Hand.Wait(1);

        Hand.Click("btnCue");
        WaitFor($"Model/{House}");
        Transform[] icons = [.. Screen<CueUI>()!.Get("Content").Transform.Children.Where(icon => icon.Object.Active)];
        Assert.Equal(["", "", "<color=#8FFF68>1</color>/3"], icons.Take(3).Select(Pieces));
        Hand.Click(icons[1].Object);
        WaitFor($"Model/{Won}");
        Hand.Click("HomeBtn");
        Hand.Wait(1);

        Play();
        Hand.Click("btnCue");
        Hand.Wait(0.5f);
        Hand.Click(Screen<CueChangeUI>()!.Get("Content").Transform.Children.First(row => row.Object.Active).Object);
        Hand.Click("CloseBtn");
        Hand.Wait(0.5f);
        AssertNextShotIsWith(Won);

        static string Pieces(Transform icon) => icon.Find("Card/CueNum")!.Object is { Active: true } count ? count.Need<Label>().Text : "";
    }

    [Theory]
    [InlineData(Stage.Table)]
    [InlineData(Stage.Result)]
    [InlineData(Stage.Map)]
    [InlineData(Stage.Opening)]
    [InlineData(Stage.Flying)]
    [InlineData(Stage.Summary)]
    [InlineData(Stage.Choice)]
    public void Whoever_ends_the_game_after_the_last_ball_finds_his_cue_the_next_time(Stage stage)
    {
        GoTo(stage);
        Crash();
        EnterMap();
        Assert.Equal((Level + 1, true, 1), (PlayerControl.I.GetCurLevelID(), CueControl.I.IfUnlockCue(Won), CueControl.I.GetCuePiece(Begun)));
        Play();
        WaitFor("Toggle2");
        Hand.Click("EnterBtn");
        Hand.Wait(0.5f);
        AssertNextShotIsWith(Won);
    }

    private void GoTo(Stage stage)
    {
        EnterMap();
        PlayerControl.I.UnlockLevel(Level - ConstData.NormalLevelStartNum);
        GameModule.Data.OnSave();
        Play();
        Win();
        if (stage == Stage.Table) return;
        WaitFor("btnEnter");
        Hand.Wait(1);
        if (stage == Stage.Result) return;
        Hand.Click("btnEnter");
        WaitFor("BoxBtn");
        if (stage == Stage.Map) return;
        Hand.Wait(1.3f);
        Hand.Click("BoxBtn");
        if (stage == Stage.Opening) return;
        Hand.Wait(4.45f);
        if (stage == Stage.Flying) return;
        for (int i = 0; i < 10 && Hand.TryFind("ClostBtn") == null; i++)
        {
            Hand.Click("BoxBtn");
            Hand.Wait(5.5f);
        }
        if (stage == Stage.Summary) return;
        Hand.Click("ClostBtn");
        WaitFor("Toggle2");
    }

    /// <summary>Begins the present level from the map.</summary>
    private void Play()
    {
        GameModule.UI.Show<EnterLevelUI>(PlayerControl.I.GetCurLevelID(), GameMode.Normal);
        WaitFor("btnEnter");
        Hand.Wait(0.5f);
        Hand.Click("btnEnter");
        WaitFor("PowerSlider");
        Hand.Wait(0.5f);
    }

    /// <summary>A very good player, with a mouse.</summary>
    private void Win()
    {
        var strokes = new PoolStrokes(new(Host.Scenes.Find("Enviroment/Table")!.Transform.Children[0].Object));
        strokes.ReturnPlace = PlaceOf(CueBall);
        var mind = new PoolPlayer(strokes, Skill.Excellent with { Ahead = false }, new Random(1));
        while (Table.ballNum > 0)
        {
            Shot shot = mind.Choose(new(PlaceOf(CueBall), 0,
                [.. Balls.Where(ball => ball.IsOnTable).Select(ball => new Spot(ball.BallNum, PlaceOf(ball)))]));
            AimAt(PlaceOf(CueBall).X + 2 * shot.Direction.X, PlaceOf(CueBall).Y + 2 * shot.Direction.Y);
            TurnTo(shot.Yaw);
            Strike(shot.Power);
            Until(() => Table.Sleep && (Table.ballNum == 0 || IsShotFree), 15);
            Assert.True(ScoreControl.I.GetCurrentCueNum() > 0, "He has lost.");
        }

        static Vector2 PlaceOf(BallComponent ball)
        {
            Vector3 place = ball.Transform.Position - Middle;
            return new(place.X, place.Z);
        }
    }

    private void AssertNextShotIsWith(int cue)
    {
        Assert.Equal($"{cue}", TableCue);
        Assert.True(CueControl.I.GetCurCue()!.IsActive);
        Strike(0.5f);
        Hand.Wait(0.1f);
        Assert.False(TableControl.Instance!.Sleep);
        Assert.Equal($"{cue}", TableCue);
        Assert.Empty(Complaints);
    }
}
