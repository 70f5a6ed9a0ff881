using Engine.UI;

namespace GameFramework;

/// <summary>
/// Gives something that stands among widgets its place in the drawing order: the layer of the canvas around it, and an
/// order beside that canvas's. It does so once, before its first frame.
/// </summary>
public abstract class CanvasFollower : Behaviour
{
    /// <summary>How far above the canvas; below it when negative.</summary>
    public int OrderOffer;

    protected override void OnStart()
    {
        if (Object.GetAbove<Canvas>(includeSelf: false) is { } canvas) Follow(canvas.SortingLayer, canvas.SortingOrder + OrderOffer);
    }

    protected abstract void Follow(int layer, int order);
}
