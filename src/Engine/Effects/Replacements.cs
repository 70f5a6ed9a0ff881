using System.Numerics;
using Engine.Animation;

namespace Engine.Effects;

/// <summary>Child objects that stand in for sprites of a recipe: they move, turn, grow and fade like them.</summary>
internal sealed class Replacements
{
    private readonly List<(SpriteLayer Layer, Transform Child)> pairs = [];

    public bool Has(SpriteLayer layer)
    {
        foreach ((SpriteLayer replaced, _) in pairs)
            if (replaced == layer) return true;
        return false;
    }

    /// <summary>Takes the children that have the names of sprites.</summary>
    public void Find(Transform parent, Recipe recipe)
    {
        pairs.Clear();
        foreach (Layer layer in recipe.Layers)
            if (layer is SpriteLayer { Name: not "" } sprite && parent.Find(sprite.Name) is { } child) pairs.Add((sprite, child));
    }

    /// <param name="phase">See <see cref="Recipe.Phase"/>.</param>
    public void Move(double phase)
    {
        foreach ((SpriteLayer layer, Transform child) in pairs)
        {
            if (!child.Object.Exists()) continue;
            (Matrix3x2 place, float alpha) = layer.Pose(phase);
            float wide = new Vector2(place.M11, place.M12).Length();
            child.LocalPosition = new(place.Translation, child.LocalPosition.Z);
            child.LocalScale = new(wide, wide == 0 ? 0 : place.GetDeterminant() / wide, 1);
            child.LocalAngles = new(0, 0, MathF.Atan2(place.M12, place.M11) * Angles.ToDegrees);
            Opacity.Set(child.Object, Math.Clamp(alpha, 0, 1));
        }
    }
}
