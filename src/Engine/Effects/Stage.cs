using System.Numerics;
using Engine.Rendering;

namespace Engine.Effects;

/// <summary>One picture of an effect at one moment. Its place counts from the picture's pivot, in the recipe's pixels, y up.</summary>
internal readonly record struct Stamp(Sprite Sprite, Matrix3x2 Place, Color Color);

/// <summary>Where a recipe puts its pictures at a moment: later ones lie over earlier ones.</summary>
internal sealed class Stage
{
    private const float Invisible = 1 / 512f;

    public List<Stamp> Stamps { get; } = [];

    /// <summary>Where the effect was when its free particles were born.</summary>
    public Trail Trail { get; } = new();

    /// <summary>What shows in the place of some sprites.</summary>
    public Replacements Replacements { get; } = new();

    public void Add(Sprite sprite, Matrix3x2 place, Color color, float alpha)
    {
        if (alpha > Invisible) Stamps.Add(new(sprite, place, color.WithAlpha(MathF.Min(1, alpha))));
    }
}
