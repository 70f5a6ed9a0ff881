using System.Numerics;

namespace Velk.Tests.Game.Players;

/// <summary>Chooses strokes in eat-ball levels: straight at every ball, past it, and round by the cushions.</summary>
public sealed class EatPlayer(EatStrokes strokes, Skill skill, Random random) : Mind(strokes, skill, random)
{
    private static readonly float[] Powers = [0.3f, 1];

    public override Shot Choose(Layout layout)
    {
        var shots = new List<Shot>();
        foreach (float power in Powers)
        {
            foreach (Spot ball in layout.Balls)
            {
                Vector2 offset = ball.Place - layout.Cue;
                float reach = (strokes.RadiusOf(ball.Number) + strokes.RadiusOf(layout.CueSize)) / offset.Length();
                for (int side = -2; side <= 2; side++)
                    shots.Add(new(Shot.YawOf(offset) + MathF.Asin(Math.Clamp(reach * side * 0.4f, -1, 1)) * 180 / MathF.PI, power));
            }
            for (int yaw = 0; yaw < 360; yaw += 6) shots.Add(new(yaw, power));
        }
        return Weigh(layout, shots, smooth: true).Shot;
    }

    /// <summary>Minus the strokes still needed: one for each ball, more for those that are too big yet.</summary>
    protected override float Worth(Outcome outcome)
    {
        int size = outcome.After.CueSize;
        float worth = 0;
        foreach (Spot ball in outcome.After.Balls.OrderBy(ball => ball.Number))
        {
            worth -= 1 + 0.25f * Math.Max(0, ball.Number + 1 - size);
            size += ball.Number;
        }
        return worth;
    }
}
