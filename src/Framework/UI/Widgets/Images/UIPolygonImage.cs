using Engine.Rendering;
using Engine.UI;

namespace GameFramework;

/// <summary>An invisible area that takes touches within a polygon.</summary>
public class UIPolygonImage : Image
{
    /// <summary>Its corners one after the other, in the space of its rectangle.</summary>
    public List<Vector2> polygon = [];

    public override bool IsHit(Vector2 screenPoint, Camera? camera) => Layout.TryToLocal(screenPoint, camera, out Vector2 point) && Contains(point);

    protected override void BuildMesh(Mesh mesh) { }

    /// <summary>A point lies within when a line from it to the right crosses the edge an odd number of times.</summary>
    private bool Contains(Vector2 point)
    {
        bool isWithin = false;
        for (int i = 0; i < polygon.Count; i++)
        {
            Vector2 a = polygon[i], b = polygon[(i + 1) % polygon.Count];
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y)) isWithin = !isWithin;
        }
        return isWithin;
    }
}
