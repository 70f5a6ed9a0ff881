using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>
/// Shows everything on its object and below only within the rectangle. Cheaper than a mask, for rectangles that stand upright.
/// </summary>
public sealed class ClipArea : Component, IHitFilter
{
    /// <summary>The clip area around this one.</summary>
    internal ClipArea? Above { get; set; }

    public bool IsHit(Vector2 screenPoint, Camera? camera) => Layout.Covers(screenPoint, camera);

    /// <summary>What it shows of the screen, in the screen's units: nothing while it has no room.</summary>
    internal Rect OnScreen(Camera camera)
    {
        if (Layout.Size is { X: < 0 } or { Y: < 0 }) return default;
        Span<Vector3> corners = stackalloc Vector3[4];
        Layout.GetCorners(corners);
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (Vector3 corner in corners)
        {
            Vector3 point = camera.ToScreen(corner);
            min = Vector2.Min(min, new(point.X, point.Y));
            max = Vector2.Max(max, new(point.X, point.Y));
        }
        Rect own = Rect.Between(min, max);
        return Above?.OnScreen(camera).Intersect(own) ?? own;
    }

    private protected override void Activated() => Game.Canvases.Restructure();

    private protected override void Deactivated() => Game.Canvases.Restructure();
}
