using System.Numerics;
using GameFramework;
using NewVelk;
using NewVelk.UI.MainMenu;

namespace Velk.Tests.Game.Table;

/// <summary>
/// A player who never waits: he presses, drags and lets go anywhere at any moment, and looks away in the middle of shots.
/// </summary>
public sealed class RestlessPlayerTests(ITestOutputHelper output)
{
    private const float Frame = 1 / 30f;

    /// <summary>The buttons that lead from what covers a table back to it.</summary>
    private static readonly Dictionary<string, string> WaysBack = new()
    {
        [nameof(PauseUI)] = "btnClose", [nameof(SideUI)] = "CloseBtn", [nameof(CueChangeUI)] = "CloseBtn",
    };

    private static readonly string[] Results = [nameof(WinUI), nameof(FaileUI)];

    private readonly Random random = new(7);
    private readonly TableGame game = new();
    private int levels;

    [Fact]
    public void Restless_play_loses_and_blocks_nothing()
    {
        using (game)
        {
            int shots = 0;
            for (double end = game.Host.Clock.Now + 3600 * Soak.Length; game.Host.Clock.Now < end; shots++)
            {
                for (int i = random.Next(600); i > 0; i--) Act();
                StrikeAsMeant();
                Assert.Equal([], game.Complaints);
            }
            output.WriteLine($"{shots} shots that were meant, {levels} levels");
        }
    }

    /// <summary>However he played before, the player can go back to the table, wait, aim and strike.</summary>
    private void StrikeAsMeant()
    {
        game.Host.Input.ReportButton(0, false);
        game.Host.SetFocus(true);
        GoBackToTable();
        game.WaitForRest();
        CheckBalls();
        if (TableGame.Table.ballNum == 0 || ScoreControl.I.GetCurrentCueNum() == 0) return; // the result is about to come
        game.AimAt(0, 0);
        game.Strike(0.3f + 0.7f * random.NextSingle());
        Assert.False(TableGame.Table.Sleep, $"The cue does not strike. Open are {string.Join(", ", GameModule.UI.UIList.Keys)}.");
    }

    /// <summary>Closes what he has opened, or begins another level when this one is over or left.</summary>
    private void GoBackToTable()
    {
        game.Hand.Wait(0.5f);
        for (int i = 0; GameModule.UI.UIList.Keys.FirstOrDefault(WaysBack.ContainsKey) is { } open; i++)
        {
            Assert.True(i < 10, $"{open} does not close.");
            game.Hand.Click(WaysBack[open]);
            game.Hand.Wait(1);
        }
        bool isOver = GameModule.UI.UIList.Keys.Any(Results.Contains);
        if (TableControl.Instance != null && !isOver && !GuideControl.I.IsGuiding()) return;
        game.Enter(1001 + random.Next(100));
        levels++;
    }

    private void Act()
    {
        Engine.Input hand = game.Host.Input;
        switch (random.Next(40))
        {
            case < 14: hand.ReportMove(Somewhere()); break;
            case < 18: hand.ReportButton(0, true); break;
            case < 21: hand.ReportButton(0, false); break;
            case 21: game.Host.SetFocus(!game.Host.HasFocus); break;
        }
        game.Host.Step(Frame);
    }

    /// <summary>Mostly where there is something to touch.</summary>
    private Vector2 Somewhere() => random.Next(4) switch
    {
        0 => new(47 + random.Next(-20, 20), random.Next(480, 1440)),
        1 => new(random.Next(210, 870), 80),
        _ => new(random.Next(1080), random.Next(1920)),
    };

    private static void CheckBalls()
    {
        foreach (BallComponent ball in TableGame.Balls.Append(TableGame.CueBall))
        {
            if (!ball.IsOnTable) continue;
            Vector3 place = ball.Transform.Position - LoadControl.instance!.CurTablePos;
            bool isOnCloth = Math.Abs(place.X) < 5.2f && Math.Abs(place.Z) < 2.8f && Math.Abs(place.Y - 0.2f) < 0.01f;
            Assert.True(ball.Object.Active && isOnCloth, $"{ball.Name} lies at {place}.");
        }
    }
}
