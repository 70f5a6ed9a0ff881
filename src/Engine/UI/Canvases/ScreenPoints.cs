using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>Places on the screen as a rectangle sees them.</summary>
public static class ScreenPoints
{
    /// <summary>Where a point of the screen lies in the rectangle's own space, in which its pivot is (0, 0).</summary>
    /// <param name="camera">The camera that sees the rectangle; null on a canvas above everything.</param>
    /// <returns>False when the rectangle stands edgewise or has no size.</returns>
    public static bool TryToLocal(this LayoutRect rect, Vector2 screenPoint, Camera? camera, out Vector2 local)
    {
        (Vector3 origin, Vector3 direction) = camera != null ? camera.Ray(screenPoint) : (new Vector3(screenPoint, -1), Vector3.UnitZ);
        local = default;
        if (!Matrix4x4.Invert(rect.World, out Matrix4x4 toLocal)) return false;
        origin = Vector3.Transform(origin, toLocal);
        direction = Vector3.TransformNormal(direction, toLocal);
        if (direction.Z == 0) return false;
        Vector3 point = origin - direction * (origin.Z / direction.Z);
        local = new(point.X, point.Y);
        return float.IsFinite(local.X + local.Y);
    }

    /// <summary>Whether a point of the screen lies on the rectangle.</summary>
    public static bool Covers(this LayoutRect rect, Vector2 screenPoint, Camera? camera) =>
        rect.TryToLocal(screenPoint, camera, out Vector2 local) && rect.Rect.Contains(local);
}
