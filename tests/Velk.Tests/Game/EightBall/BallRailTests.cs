using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.EightBall;

/// <summary>The rail with the potted balls, which are only to be looked at there.</summary>
public sealed class BallRailTests
{
    private const float Hidden = 4.5f, Diameter = 0.35f;

    /// <summary>As at a break.</summary>
    [Fact]
    public void Balls_that_drop_together_roll_one_after_the_other_and_lie_in_a_row()
    {
        using var game = new MatchGame();
        Transform rail = Pot(game, 9, 2, 5);
        float end = rail.Find("EndPos")!.LocalPosition.X;
        float[] places = [];
        for (int frame = 0; frame < 480; frame++)
        {
            game.Host.Step();
            places = [.. rail.Find("BallRail")!.Children.Where(static ball => ball.Object.Active).Select(static ball => ball.LocalPosition.X)];
            for (int i = 1; i < places.Length; i++) Assert.True(places[i] - places[i - 1] > Diameter - 0.01f, $"Balls lie at {string.Join(' ', places)}.");
        }
        Assert.Equal([end, end + Diameter, end + 2 * Diameter], places, static (a, b) => Math.Abs(a - b) < 0.01f);
    }

    [Fact]
    public void On_a_tall_screen_they_go_away_with_the_rail()
    {
        using var game = new MatchGame(height: 2400);
        Transform rail = Pot(game, 9), pool = rail.Find("BallRail")!;
        game.Hand.Wait(8);
        Assert.Equal(Hidden, rail.Position.Z, 0.01f);
        Assert.Equal(pool.Position.Z, pool.Children[0].Position.Z, 0.1f);
    }

    private static Transform Pot(MatchGame game, params int[] balls)
    {
        game.Begin();
        foreach (int ball in balls) MsgDispatcher.SendMessage(NewVelk.GlobalEventType.MoveRailWay, true, 0.5f, ball);
        return game.Host.Scenes.Find("RailWay")!.Transform;
    }
}
