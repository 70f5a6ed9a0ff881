using Engine.UI;
using GameFramework;

namespace NewVelk;

/// <summary>For a canvas within another one.</summary>
/// <inheritdoc/>
public sealed class AutoCanvasLayer : CanvasFollower
{
    /// <summary>Null for the one on the same object.</summary>
    public Canvas? ownCanvas;

    protected override void Follow(int layer, int order)
    {
        if ((ownCanvas ?? Get<Canvas>()).OrNull() is { } own) (own.SortingLayer, own.SortingOrder) = (layer, order);
    }
}
