using Engine.Rendering;
using Engine.UI;

namespace GameFramework;

/// <summary>For whatever is drawn: a renderer before a group, a group before a canvas.</summary>
/// <inheritdoc/>
public sealed class SortTool : CanvasFollower
{
    protected override void Follow(int layer, int order)
    {
        Renderer? own = null;
        foreach (Component component in Object.Components)
            if (component is Renderer renderer && (own == null || Rank(renderer) < Rank(own))) own = renderer;
        if (own != null) (own.SortingLayer, own.SortingOrder) = (layer, order);
    }

    private static int Rank(Renderer renderer) => renderer switch
    {
        Canvas => 2,
        SortingGroup => 1,
        _ => 0,
    };
}
