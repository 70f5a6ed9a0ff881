using System.Numerics;

namespace Velk.Tests.Game.Players;

/// <summary>Chooses strokes in normal levels: first the pots that lie open, then whatever a search by simulation finds.</summary>
public sealed class PoolPlayer(PoolStrokes strokes, Skill skill, Random random) : Mind(strokes, skill, random)
{
    private static readonly float[] Powers = [0.35f, 0.55f, 0.8f];
    private static readonly Vector2[] Spins = [default, new(0, 0.25f), new(0, -0.25f)];

    public override Shot Choose(Layout layout)
    {
        Idea best = Weigh(layout, [.. Open(layout).OrderByDescending(idea => idea.Worth).Take(Skill.Choices).SelectMany(Variants)]);
        if (best.Worth > -0.5f) return best.Shot;
        Idea found = Weigh(layout, Search(layout), smooth: true);
        return found.Worth > best.Worth ? found.Shot : best.Shot;
    }

    private IEnumerable<Shot> Variants(Idea idea) =>
        from power in Powers
        from spin in Skill.Ahead ? Spins : Spins[..1]
        select idea.Shot with { Power = power, Spin = spin };

    /// <summary>Minus the cues the stroke costs, plus what the next one can hope for.</summary>
    protected override float Worth(Outcome outcome)
    {
        float worth = outcome.Scratch ? -2 : outcome.Gone.Count == 0 ? -1 : 0;
        worth += 0.2f * outcome.Gone.Count;
        if (!Skill.Ahead) return worth;
        if (outcome.After.Balls.Length == 0) return worth + 1;
        return worth + 0.8f * Open(outcome.After).Select(idea => idea.Worth).DefaultIfEmpty(0).Max();
    }

    /// <summary>Pots with a free way from cue ball to ball and from ball to pocket, worth their chance by geometry.</summary>
    private IEnumerable<Idea> Open(Layout layout)
    {
        foreach (Spot ball in layout.Balls)
            foreach (Pocket pocket in strokes.Table.Pockets)
            {
                Vector2 course = pocket.Centre - ball.Place, line = Vector2.Normalize(course);
                Vector2 reach = ball.Place - line * Strokes.LineContact - layout.Cue;
                float cut = Vector2.Dot(Vector2.Normalize(reach), line);
                if (cut < 0.2f || !IsFree(layout.Cue, reach) || !IsFree(ball.Place, course)) continue;
                float error = Skill.Eye + Skill.Hand * reach.Length() / (Strokes.LineContact * cut);
                float room = MathF.Atan(0.17f / course.Length()) * 180 / MathF.PI;
                yield return new(new(Shot.YawOf(reach), 0.5f), MathF.Tanh(room / error * 0.8f));

                bool IsFree(Vector2 from, Vector2 way) => strokes.IsFree(layout, from, way, PoolStrokes.Radius, ball);
            }
    }

    /// <summary>Every ball at every cut, then the whole round of directions.</summary>
    private static List<Shot> Search(Layout layout)
    {
        var shots = new List<Shot>();
        foreach (Spot ball in layout.Balls)
        {
            Vector2 offset = ball.Place - layout.Cue;
            for (int course = -72; course <= 72; course += 4)
            {
                float beside = Strokes.LineContact * MathF.Sin(course * MathF.PI / 180) / Math.Max(0.4f, offset.Length());
                shots.Add(new(Shot.YawOf(offset) + MathF.Asin(beside) * 180 / MathF.PI, 0.75f));
            }
        }
        for (int yaw = 0; yaw < 360; yaw += 3) shots.Add(new(yaw, 0.75f));
        return shots;
    }
}
