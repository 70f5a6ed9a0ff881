using Engine.Rendering;
using GameFramework;

namespace NewVelk;

/// <summary>For a sprite mask, which then covers one order of its own layer.</summary>
/// <inheritdoc/>
public sealed class AutoSpriteMaskLayer : CanvasFollower
{
    /// <summary>Null for the one on the same object.</summary>
    public SpriteMask? target;

    protected override void Follow(int layer, int order)
    {
        if ((target ?? Get<SpriteMask>()).OrNull() is { } own) own.SortingOrder = own.FrontSortingOrder = order;
    }
}
