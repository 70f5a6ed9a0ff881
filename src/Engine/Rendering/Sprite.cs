using System.Numerics;

namespace Engine.Rendering;

/// <summary>A picture cut from a texture, with what is needed to place and stretch it.</summary>
public sealed class Sprite : Thing
{
    public Sprite(Texture texture) : this(texture, new(0, 0, texture.Width, texture.Height)) => Name = texture.Name;

    public Sprite(Texture texture, Rect pixels) => (Texture, Pixels, Size) = (texture, pixels, pixels.Size);

    public Texture Texture { get; }

    /// <summary>Its part of the texture, from the lower left corner.</summary>
    public Rect Pixels { get; }

    /// <summary>How large it is meant to be, in units of the screen; the texture may hold it finer.</summary>
    public Vector2 Size { get; init; }

    /// <summary>Which point of it sits at its place, as fractions from the lower left corner.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>What stays unstretched at the left, bottom, right and top, in screen units.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Screen units of one unit of the world, for sprites that stand in the world.</summary>
    public float UnitsPerWorldUnit { get; init; } = 100;

    /// <summary>Its corners in the texture: (0, 0) is the lower left one.</summary>
    public Rect Uv => new(Pixels.X / Texture.Width, Pixels.Y / Texture.Height, Pixels.Width / Texture.Width, Pixels.Height / Texture.Height);
}

/// <summary>Sprites that share a texture, by name.</summary>
public sealed class SpriteAtlas(IEnumerable<Sprite> sprites) : Thing
{
    private readonly Dictionary<string, Sprite> byName = sprites.ToDictionary(sprite => sprite.Name);

    public IReadOnlyCollection<Sprite> Sprites => byName.Values;

    /// <summary>Null when the atlas has none of that name.</summary>
    public Sprite? Find(string name) => byName.GetValueOrDefault(name);
}
