using System.Numerics;
using Engine.Physics.Solver;

namespace Velk.Tests.Game.Players;

/// <summary>
/// Strokes of the eat-ball levels: the cue ball swallows smaller balls and grows by their number, shrinks by one on
/// bigger ones, and every cushion makes it one larger until the stroke ends.
/// </summary>
public sealed class EatStrokes(PlayersTable table) : Strokes(table)
{
    private const int Largest = 20;
    private const float GrowTime = 0.5f;

    private int cushions, overflow;
    private float grownFrom, grownTo, growing;

    public override float RadiusOf(int size) => (size + 10) * 0.02f;

    protected override float MassOf(int size) => MathF.Pow(2 * RadiusOf(size) + 0.7f, 3) + 1.2f;

    protected override float FullImpulse => 120;

    protected override void Begin() => (cushions, overflow, growing) = (0, 0, GrowTime);

    protected override void CushionHit()
    {
        cushions++;
        Grow(1);
    }

    protected override void CueContact(Roller struck)
    {
        base.CueContact(struck);
        if (struck.Size < Cue.Size)
        {
            Gone.Add(struck.Number);
            (struck.OnTable, struck.Body.Active) = (false, false);
            Grow(struck.Size);
        }
        else if (struck.Size > Cue.Size) Grow(-1);
    }

    protected override void EachFrame(float seconds)
    {
        base.EachFrame(seconds);
        if (growing >= GrowTime) return;
        growing = Math.Min(GrowTime, growing + seconds);
        float left = 1 - growing / GrowTime;
        Cue.Body.Radius = grownTo + (grownFrom - grownTo) * left * left;
    }

    protected override Outcome Settle()
    {
        Grow(overflow - cushions);
        return new(new(Cue.Place, Cue.Size, Left()), [.. Gone], false);
    }

    /// <summary>The weight and the height change at once, the radius over half a second.</summary>
    private void Grow(int by)
    {
        int size = Cue.Size + by;
        if (by > 0) overflow += Math.Max(0, size - Largest);
        Cue.Size = Math.Clamp(size, 1, Largest);
        Ball body = Cue.Body;
        (grownFrom, grownTo, growing) = (body.Radius, RadiusOf(Cue.Size), 0);
        body.Mass = MassOf(Cue.Size);
        body.Position = body.Position with { Y = RestHeight(Cue) };
    }
}
