using System.Numerics;
using Engine.Animation;
using Engine.Rendering;

namespace Engine.Effects;

/// <summary>A picture that moves by key frames.</summary>
internal sealed class SpriteLayer(Recipe recipe) : Layer
{
    public required string Name { get; init; }
    public required Color Color { get; init; }
    public required Spread At { get; init; }
    public required KeyFrames<float>? X { get; init; }
    public required KeyFrames<float>? Y { get; init; }
    public required KeyFrames<float>? Scale { get; init; }
    public required KeyFrames<float>? Wide { get; init; }
    public required KeyFrames<float>? Tall { get; init; }
    public required KeyFrames<float>? Turn { get; init; }
    public required KeyFrames<float>? Alpha { get; init; }

    /// <summary>Null until it is loaded.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>What it hangs on.</summary>
    public SpriteLayer? On { get; set; }

    /// <summary>Its place in the effect and how much of it shows, with what it hangs on.</summary>
    /// <param name="phase">See <see cref="Recipe.Phase"/>.</param>
    public (Matrix3x2 Place, float Alpha) Pose(double phase)
    {
        float scale = Scale?.At(phase) ?? 1;
        Matrix3x2 place = Matrix3x2.CreateScale(scale * (Wide?.At(phase) ?? 1), scale * (Tall?.At(phase) ?? 1))
            * Matrix3x2.CreateRotation((Turn?.At(phase) ?? 0) * Angles.ToRadians)
            * Matrix3x2.CreateTranslation(At.Low + (X?.At(phase) ?? 0), At.High + (Y?.At(phase) ?? 0));
        float alpha = Alpha?.At(phase) ?? 1;
        if (On == null) return (place, alpha);
        (Matrix3x2 under, float share) = On.Pose(phase);
        return (place * under, alpha * share);
    }

    public override void Show(Stage stage, double time, double start, Matrix3x2 effect)
    {
        if (!Sprite.Exists() || stage.Replacements.Has(this)) return;
        (Matrix3x2 place, float alpha) = Pose(recipe.Phase(time));
        stage.Add(Sprite, place * effect, Color, alpha);
    }
}
