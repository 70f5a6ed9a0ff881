using System.Numerics;
using Engine.Physics;
using Engine.Physics.Solver;

namespace Velk.Tests.Game.Players;

/// <summary>Strokes of the normal levels: balls of one size, potted in pockets.</summary>
public sealed class PoolStrokes(PlayersTable table) : Strokes(table)
{
    public const float Radius = 0.2f;

    /// <summary>A ball that rolls no faster falls as soon as its middle is over a hole.</summary>
    private const float TippingSpeed = 0.3f;

    public override float RadiusOf(int size) => Radius;

    protected override float MassOf(int size) => 1;

    protected override float FullImpulse => 20;

    protected override void Trigger(Roller ball, FixedCollider trigger)
    {
        if (trigger.Owner is Pocket) Pot(ball);
        else LetGo(ball.Body);
    }

    protected override void SlowDown(Roller ball, float seconds)
    {
        base.SlowDown(ball, seconds);
        if (ball.OnTable && ball.Body.Velocity.LengthSquared() <= TippingSpeed * TippingSpeed && Table.IsOverHole(ball.Place)) Pot(ball);
    }

    private void Pot(Roller ball)
    {
        (ball.Body.Active, ball.OnTable) = (false, false);
        if (ball != Cue) Gone.Add(ball.Number);
    }

    /// <summary>A mouth slows the ball and lets it fall.</summary>
    private static void LetGo(Ball body)
    {
        body.Constraints = Freeze.None;
        body.Velocity /= body.Velocity.Length() switch { < 5 => 2, < 10 => 4, < 12 => 5, _ => 6 };
    }

    protected override Outcome Settle()
    {
        Spot[] left = Left();
        return new(new(Cue.OnTable ? Cue.Place : FreePlace(left), 0, left), [.. Gone], !Cue.OnTable);
    }

    /// <summary>The return place, or the nearest place beside it that no ball covers.</summary>
    private Vector2 FreePlace(Spot[] balls)
    {
        for (float away = 0; ; away += 0.1f)
            for (int turn = 0; turn < 12; turn++)
            {
                (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 6);
                Vector2 place = ReturnPlace + new Vector2(cos, sin) * away;
                if (balls.All(ball => Vector2.Distance(ball.Place, place) > 2 * Radius + 0.01f)) return place;
            }
    }
}
