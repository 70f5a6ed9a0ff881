using System.Numerics;
using Engine.Animation;
using Engine.Rendering;

namespace Engine.Effects;

/// <summary>Where particles start.</summary>
internal enum Source { Point, Ring, Disc, Box }

/// <summary>Whereto particles set out: by an angle of their own, or away from the middle of their source or towards it.</summary>
internal enum Heading { Free, Out, In }

/// <summary>
/// A swarm of small pictures. Each one's whole way follows from its number, so that any moment can be shown without those before.
/// </summary>
internal sealed class ParticleLayer(Recipe recipe, int seed) : Layer
{
    public required Color[] Colors { get; init; }
    public required int Count { get; init; }
    public required Spread At { get; init; }

    /// <summary>The first and the last are born then, the rest evenly in between.</summary>
    public required Spread Births { get; init; }

    public required Source Source { get; init; }
    public required Vector2 SourceSize { get; init; }
    public required Heading Heading { get; init; }
    public required Spread Angle { get; init; }
    public required Spread Speed { get; init; }
    public required Spread Drag { get; init; }
    public required Spread Gravity { get; init; }
    public required Spread Life { get; init; }
    public required Spread Size { get; init; }
    public required Spread Turn { get; init; }
    public required bool TurnsAlongPath { get; init; }
    public required Spread Spin { get; init; }
    public required Spread Flip { get; init; }

    /// <summary>Over its life from 0 to 1, like the alpha.</summary>
    public required KeyFrames<float>? Scale { get; init; }

    public required KeyFrames<float>? Alpha { get; init; }

    /// <summary>Whether they stay where they were born when the effect moves on.</summary>
    public required bool IsFree { get; init; }

    /// <summary>Null until it is loaded.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>The picture at whose place they are born.</summary>
    public SpriteLayer? On { get; set; }

    public override double Memory => IsFree ? Life.High : 0;

    public override void Show(Stage stage, double time, double start, Matrix3x2 effect)
    {
        if (!Sprite.Exists()) return;
        // What is born after the loop's start is born again on every round.
        double round = recipe.Loop is { } loop && Births.Low >= loop ? recipe.Life - loop : 0;
        int lap = round > 0 ? Math.Max(0, (int)((time - Life.High - Births.High) / round)) : 0;
        for (; ; lap++)
        {
            for (int i = 0; i < Count; i++)
            {
                double born = Births.Low + (Births.High - Births.Low) * i / Count + lap * round;
                if (born > time) return;
                if (time - born >= Life.High) continue;
                Matrix3x2 place = effect;
                if (IsFree) place.Translation += stage.Trail.Since(start + born);
                Show(stage, Sprite, born, (float)(time - born), new Dice(seed + i * 104729 + lap * 1299709), place);
            }
            if (round <= 0) return;
        }
    }

    private void Show(Stage stage, Sprite sprite, double born, float age, Dice dice, Matrix3x2 effect)
    {
        // The order of the rolls is what makes a recipe look the same everywhere.
        float life = dice.Pick(Life), part = age / life;
        if (part >= 1) return;

        float around = dice.Roll() * MathF.Tau;
        float reach = Source == Source.Disc ? SourceSize.X * MathF.Sqrt(dice.Roll()) : SourceSize.X;
        Vector2 place = Source == Source.Box
            ? new Vector2(dice.Roll() - 0.5f, dice.Roll() - 0.5f) * SourceSize
            : Towards(around) * reach;

        float angle = Heading switch { Heading.Out => around, Heading.In => around + MathF.PI, _ => dice.Pick(Angle) * Angles.ToRadians };
        Vector2 velocity = Towards(angle) * dice.Pick(Speed);
        float fall = -dice.Pick(Gravity), drag = dice.Pick(Drag);
        float slowed = drag > 0 ? (1 - MathF.Exp(-drag * age)) / drag : age;
        place += velocity * slowed;
        place.Y += fall * (drag > 0 ? (age - slowed) / drag : age * age / 2);

        float turn;
        if (TurnsAlongPath)
        {
            Vector2 now = velocity * MathF.Exp(-drag * age) + new Vector2(0, fall * slowed);
            turn = MathF.Atan2(now.Y, now.X);
        }
        else turn = dice.Pick(Turn) * Angles.ToRadians;
        turn += dice.Pick(Spin) * Angles.ToRadians * age;

        float size = dice.Pick(Size) * (Scale?.At(part) ?? 1) / sprite.Size.X;
        float flip = dice.Pick(Flip), side = dice.Roll();
        float width = flip > 0 ? size * MathF.Cos((flip * age + side) * MathF.Tau) : size;

        if (On != null) place += On.Pose(recipe.Phase(born)).Place.Translation;
        place += new Vector2(At.Low, At.High);
        stage.Add(sprite, Matrix3x2.CreateScale(width, size) * Matrix3x2.CreateRotation(turn) * Matrix3x2.CreateTranslation(place) * effect, ColorAt(part), Alpha?.At(part) ?? 1);
    }

    /// <summary>The colours are spread evenly over a life.</summary>
    private Color ColorAt(float part)
    {
        float at = part * (Colors.Length - 1);
        int first = (int)at;
        return first == Colors.Length - 1 ? Colors[first] : Color.Lerp(Colors[first], Colors[first + 1], at - first);
    }

    private static Vector2 Towards(float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle);
        return new(cos, sin);
    }
}
