using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>Shows everything below its object only where the graphic on the object is. Masks nest.</summary>
public sealed class Mask : Component, IHitFilter
{
    /// <summary>Whether the graphic is seen itself, or only gives the form.</summary>
    public bool ShowsGraphic { get; set; } = true;

    public bool IsHit(Vector2 screenPoint, Camera? camera) => Layout.Covers(screenPoint, camera);

    private protected override void Activated() => Game.Canvases.Restructure();

    private protected override void Deactivated() => Game.Canvases.Restructure();
}
