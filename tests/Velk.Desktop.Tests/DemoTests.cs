using System.Numerics;
using Engine;
using Engine.Testing;
using Velk.Desktop.Demo;

namespace Velk.Desktop.Tests;

public sealed class DemoTests
{
    [Fact]
    public void A_pull_at_the_cue_breaks_the_rack_and_all_balls_come_to_rest()
    {
        using var game = new GameHost();
        var log = new List<LogLine>();
        game.Logged += log.Add;
        DemoTable.Build(game);
        List<DemoBall> balls = game.Scenes.FindComponents<DemoBall>();
        float[] before = [.. balls.Select(ball => ball.Transform.Position.X)];
        var hand = new Hand(game);

        hand.Wait(0.1f);
        hand.Drag(new Vector2(540, 700), new(10, -400));
        Assert.True(balls[0].IsMoving);
        hand.Wait(20);

        Assert.Empty(log);
        Assert.DoesNotContain(balls, ball => ball.IsMoving);
        Assert.True(balls.Where((ball, i) => Math.Abs(ball.Transform.Position.X - before[i]) > 0.1f).Count() > 4);
    }
}
