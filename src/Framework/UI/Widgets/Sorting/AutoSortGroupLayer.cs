using Engine.Rendering;
using GameFramework;

namespace NewVelk;

/// <summary>For a group that is drawn as one.</summary>
/// <inheritdoc/>
public sealed class AutoSortGroupLayer : CanvasFollower
{
    /// <summary>Null for the one on the same object.</summary>
    public SortingGroup? target;

    protected override void Follow(int layer, int order)
    {
        if ((target ?? Get<SortingGroup>()).OrNull() is { } own) (own.SortingLayer, own.SortingOrder) = (layer, order);
    }
}
