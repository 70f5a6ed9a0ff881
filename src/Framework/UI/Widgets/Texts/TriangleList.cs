using System.Runtime.InteropServices;
using Engine.Rendering;

namespace GameFramework;

/// <summary>The corners of a mesh as its triangles follow, three each, so that one can be changed without its neighbours.</summary>
internal sealed class TriangleList
{
    private readonly List<Vertex> corners = [];

    public int Count => corners.Count;

    public Span<Vertex> Corners => CollectionsMarshal.AsSpan(corners);

    /// <summary>Takes over what a mesh shows.</summary>
    public void Take(Mesh mesh)
    {
        corners.Clear();
        foreach (int corner in mesh.Triangles) corners.Add(mesh.Vertices[corner]);
    }

    public void Take(TriangleList other)
    {
        corners.Clear();
        corners.AddRange(other.corners);
    }

    public void AddTo(Mesh mesh)
    {
        for (int i = 0; i < corners.Count; i += 3) mesh.AddTriangle(mesh.Add(corners[i]), mesh.Add(corners[i + 1]), mesh.Add(corners[i + 2]));
    }
}
