using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>Places on the screen as a rectangle sees them.</summary>
public static class ScreenPoints
{
    /// <summary>Where a point of the screen lies in the rectangle's own space, in which its pivot is (0, 0).</summary>
    /// <param name="camera">The camera that sees the rectangle; null on a canvas above everything.</param>
    /// <returns>False when the rectangle stands edgewise or has no size.</returns>
    public static bool TryToLocal(this LayoutRect rect, Vector2 screenPoint, Camera? camera, out Vector2 local) =>
        ScreenRay.From(screenPoint, camera).Meets(rect, out local);

    /// <summary>Whether a point of the screen lies on the rectangle.</summary>
    public static bool Covers(this LayoutRect rect, Vector2 screenPoint, Camera? camera) =>
        rect.TryToLocal(screenPoint, camera, out Vector2 local) && rect.Rect.Contains(local);

    /// <summary>The part of the screen between two opposite corners of the rectangle.</summary>
    public static Rect OnScreen(this LayoutRect rect, Camera? camera)
    {
        Vector2 a = ToScreen(rect.Rect.Min), b = ToScreen(rect.Rect.Max);
        return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));

        Vector2 ToScreen(Vector2 corner)
        {
            Vector3 world = rect.ToWorld(new Vector3(corner, 0));
            return (camera?.ToScreen(world) ?? world).AsVector2();
        }
    }
}

/// <summary>What lies behind a point of the screen.</summary>
internal readonly record struct ScreenRay(Vector3 Origin, Vector3 Direction)
{
    public static ScreenRay From(Vector2 screenPoint, Camera? camera)
    {
        // Above everything a unit of the world is one of the screen.
        if (camera == null) return new(new(screenPoint, 0), Vector3.UnitZ);
        (Vector3 origin, Vector3 direction) = camera.Ray(screenPoint);
        return new(origin, direction);
    }

    /// <summary>Where it goes through the plane of a rectangle.</summary>
    public bool Meets(LayoutRect rect, out Vector2 local)
    {
        local = default;
        if (!Matrix4x4.Invert(rect.World, out Matrix4x4 toLocal)) return false;
        Vector3 origin = Vector3.Transform(Origin, toLocal), direction = Vector3.TransformNormal(Direction, toLocal);
        Vector3 point = origin - direction * (origin.Z / direction.Z);
        local = new(point.X, point.Y);
        return float.IsFinite(local.X + local.Y);
    }
}
