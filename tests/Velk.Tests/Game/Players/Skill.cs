using System.Numerics;

namespace Velk.Tests.Game.Players;

/// <summary>How well a player aims and how far ahead the player thinks.</summary>
/// <param name="Hand">Error of the cue's direction in degrees.</param>
/// <param name="Eye">Error in degrees of the struck ball's course, which the aim line shows only in part.</param>
/// <param name="Power">Error of the power, as a fraction of it.</param>
/// <param name="Choices">How many ideas are weighed before a stroke.</param>
/// <param name="Rehearsals">How often each of them is played in mind, errors included.</param>
/// <param name="Ahead">Whether it matters where the balls lie afterwards; follow and draw are used for it.</param>
public sealed record Skill(float Hand, float Eye, float Power, int Choices, int Rehearsals, bool Ahead)
{
    public static readonly Skill Excellent = new(0.02f, 0.35f, 0.04f, 8, 6, true);

    /// <summary>The stroke that comes of the one that was meant.</summary>
    public Shot Blur(Shot meant, Layout layout, Random random) => meant with
    {
        Yaw = meant.Yaw + (Hand + Eye / Lever(layout, meant)) * Normal(random),
        Power = Math.Clamp(meant.Power * (1 + Power * Normal(random)), 0.05f, 1),
    };

    /// <summary>By how many degrees the first ball's course turns when the cue turns by one.</summary>
    private static float Lever(Layout layout, Shot shot)
    {
        const float noBall = 8, contact = Strokes.LineContact;
        Vector2 way = shot.Direction;
        (float nearest, float lever) = (float.MaxValue, noBall);
        foreach (Spot ball in layout.Balls)
        {
            Vector2 offset = ball.Place - layout.Cue;
            float along = Vector2.Dot(offset, way), beside = offset.X * way.Y - offset.Y * way.X;
            if (along <= 0 || along >= nearest || Math.Abs(beside) >= contact) continue;
            (nearest, lever) = (along, Math.Max(1, along / (MathF.Sqrt(contact * contact - beside * beside) + 0.05f)));
        }
        return lever;
    }

    private static float Normal(Random random) =>
        MathF.Sqrt(-2 * MathF.Log(1 - random.NextSingle())) * MathF.Cos(2 * MathF.PI * random.NextSingle());
}
