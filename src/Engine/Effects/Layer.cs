using System.Numerics;

namespace Engine.Effects;

/// <summary>A part of a recipe.</summary>
internal abstract class Layer
{
    /// <summary>See <see cref="Recipe.Memory"/>.</summary>
    public virtual double Memory => 0;

    /// <param name="time">Seconds since its recipe began.</param>
    /// <param name="start">When its recipe began, in the time of the whole effect.</param>
    /// <param name="effect">Takes the recipe's pixels to those of the whole effect.</param>
    public abstract void Show(Stage stage, double time, double start, Matrix3x2 effect);
}

/// <summary>Another recipe, played within this one.</summary>
internal sealed class EffectLayer(Spread at, float scale, float delay) : Layer
{
    /// <summary>Null until it is loaded.</summary>
    public Recipe? Recipe { get; set; }

    public override double Memory => Recipe?.Memory ?? 0;

    public override void Show(Stage stage, double time, double start, Matrix3x2 effect) =>
        Recipe?.Show(stage, time - delay, start + delay, Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(at.Low, at.High) * effect);
}
