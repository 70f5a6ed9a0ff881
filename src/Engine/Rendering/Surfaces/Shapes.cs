using System.Numerics;

namespace Engine.Rendering;

/// <summary>Models that are built by program. Their front is what is seen clockwise.</summary>
public static class Shapes
{
    /// <summary>A ball of diameter 1. Its picture is a map: longitude across, the north pole at the top.</summary>
    public static Mesh Ball { get; } = CreateBall(24, 48);

    /// <summary>An upright square of size 1 about its middle.</summary>
    public static Mesh Square { get; } = CreateSquare();

    /// <summary>The shape of a name; null when there is none.</summary>
    public static Mesh? Find(string name) => name switch
    {
        nameof(Ball) => Ball,
        nameof(Square) => Square,
        _ => null,
    };

    /// <param name="rings">From pole to pole.</param>
    public static Mesh CreateBall(int rings, int segments)
    {
        var mesh = new Mesh { Name = nameof(Ball) };
        for (int ring = 0; ring <= rings; ring++)
        {
            (float height, float radius) = MathF.SinCos(MathF.PI * (0.5f - (float)ring / rings));
            for (int segment = 0; segment <= segments; segment++)
            {
                (float sin, float cos) = MathF.SinCos(MathF.Tau * ((float)segment / segments - 0.5f));
                var normal = new Vector3(sin * radius, height, -cos * radius);
                int corner = mesh.Add(new(normal / 2, new((float)segment / segments, 1 - (float)ring / rings), uint.MaxValue) { Normal = normal });
                if (ring == 0 || segment == 0) continue;
                int above = corner - segments - 1;
                if (ring > 1) mesh.AddTriangle(above - 1, above, corner);
                if (ring < rings) mesh.AddTriangle(corner, corner - 1, above - 1);
            }
        }
        mesh.Apply();
        return mesh;
    }

    private static Mesh CreateSquare()
    {
        var mesh = new Mesh { Name = nameof(Square) };
        mesh.AddQuad(new(-0.5f, -0.5f, 1, 1), new(0, 0, 1, 1), uint.MaxValue);
        mesh.Apply();
        return mesh;
    }

    /// <summary>A standing sprite with its pivot at the origin, in units of the world.</summary>
    internal static void AddSprite(this Mesh mesh, Sprite sprite, bool flipX = false, bool flipY = false)
    {
        Rect uv = sprite.Uv;
        if (flipX) uv = new(uv.Max.X, uv.Y, -uv.Width, uv.Height);
        if (flipY) uv = new(uv.X, uv.Max.Y, uv.Width, -uv.Height);
        Vector2 size = sprite.Size / sprite.UnitsPerWorldUnit;
        Vector2 pivot = new(flipX ? 1 - sprite.Pivot.X : sprite.Pivot.X, flipY ? 1 - sprite.Pivot.Y : sprite.Pivot.Y);
        mesh.AddQuad(Rect.Between(-pivot * size, (Vector2.One - pivot) * size), uv, uint.MaxValue);
    }
}
