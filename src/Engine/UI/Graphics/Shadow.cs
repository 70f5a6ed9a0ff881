using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>Draws the graphic once more beneath itself, in one colour and moved aside.</summary>
public class Shadow : MeshEffect
{
    private Color color = new(0, 0, 0, 0.5f);
    private Vector2 offset = new(0, -4);

    public Color Color
    {
        get => color;
        set
        {
            color = value;
            Redraw();
        }
    }

    public Vector2 Offset
    {
        get => offset;
        set
        {
            offset = value;
            Redraw();
        }
    }

    public override void ModifyMesh(Mesh mesh) => mesh.Repeat([Offset], Color);

    private void Redraw()
    {
        if (Object != null) Graphic?.MarkDirty();
    }
}

/// <summary>Draws the graphic beneath itself in one colour, moved aside in all directions.</summary>
public sealed class Outline : Shadow
{
    public Outline() => Offset = new(2, 2);

    public override void ModifyMesh(Mesh mesh)
    {
        Vector2 other = Offset with { Y = -Offset.Y };
        mesh.Repeat([Offset, other, -Offset, -other], Color);
    }
}

internal static class MeshCopies
{
    /// <summary>Puts copies of all triangles, moved aside and in one colour, beneath the mesh's own.</summary>
    public static void Repeat(this Mesh mesh, ReadOnlySpan<Vector2> offsets, Color color)
    {
        int corners = mesh.VertexCount, sides = mesh.Triangles.Length;
        foreach (Vector2 offset in offsets)
            for (int i = 0; i < corners; i++)
            {
                Vertex copy = mesh.Vertices[i];
                copy.Position += new Vector3(offset, 0);
                copy.Color = (color with { A = color.A * (copy.Color >> 24) / 255 }).Packed;
                mesh.Add(copy);
            }
        // The triangles are drawn in their order: the copies' come first, the own ones move to the end.
        for (int i = 0; i < offsets.Length * sides; i += 3) mesh.AddTriangle(0, 0, 0);
        Span<int> triangles = mesh.Triangles;
        triangles[..sides].CopyTo(triangles[^sides..]);
        for (int copy = offsets.Length - 1; copy >= 0; copy--)
            for (int i = 0; i < sides; i++) triangles[copy * sides + i] = triangles[triangles.Length - sides + i] + (copy + 1) * corners;
    }
}
