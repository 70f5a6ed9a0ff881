namespace Velk.Tests.Game.Players;

/// <summary>Finds the best of many strokes by playing them in mind.</summary>
public abstract class Mind(Strokes strokes, Skill skill, Random random)
{
    protected readonly record struct Idea(Shot Shot, float Worth);

    protected Skill Skill => skill;
    protected Random Random => random;

    public abstract Shot Choose(Layout layout);

    /// <summary>How good the table looks after a stroke, in cues.</summary>
    protected abstract float Worth(Outcome outcome);

    /// <summary>Plays the strokes as meant, then rehearses the best of them with the player's own errors.</summary>
    /// <param name="smooth">Neighbours in the list are neighbours on the table: prefer those that succeed together.</param>
    protected Idea Weigh(Layout layout, List<Shot> shots, bool smooth = false)
    {
        float[] worth = [.. shots.Select(shot => Worth(strokes.Play(layout, shot)))];
        float Near(int i) => worth[Math.Clamp(i, 0, worth.Length - 1)];
        IEnumerable<Idea> best = shots
            .Select((shot, i) => new Idea(shot, smooth ? (Near(i - 1) + 2 * worth[i] + Near(i + 1)) / 4 : worth[i]))
            .OrderByDescending(idea => idea.Worth)
            .Take(skill.Choices);
        if (skill.Rehearsals > 0) best = best.Select(idea => new Idea(idea.Shot, Rehearse(layout, idea.Shot)));
        return best.DefaultIfEmpty(new(default, float.MinValue)).MaxBy(idea => idea.Worth);
    }

    private float Rehearse(Layout layout, Shot shot)
    {
        float sum = 0;
        for (int i = 0; i < skill.Rehearsals; i++) sum += Worth(strokes.Play(layout, skill.Blur(shot, layout, random)));
        return sum / skill.Rehearsals;
    }
}
