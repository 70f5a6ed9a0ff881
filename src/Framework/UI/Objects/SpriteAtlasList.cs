using Engine.Rendering;

namespace GameFramework;

/// <summary>Keeps atlases loaded for as long as its object is.</summary>
public sealed class SpriteAtlasList : Component
{
    public SpriteAtlas[] AtlasList { get; set; } = [];
}
