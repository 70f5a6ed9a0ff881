using Engine.Rendering;
using GameFramework;

namespace NewVelk;

/// <summary>For an effect, a model or a sprite.</summary>
/// <inheritdoc/>
public sealed class AutoParticleLayer : CanvasFollower
{
    /// <summary>Null for the one on the same object.</summary>
    public Renderer? target;

    protected override void Follow(int layer, int order)
    {
        if ((target ?? Get<Renderer>()).OrNull() is { } own) (own.SortingLayer, own.SortingOrder) = (layer, order);
    }
}
