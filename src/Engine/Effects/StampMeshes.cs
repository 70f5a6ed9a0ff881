using System.Numerics;
using Engine.Rendering;

namespace Engine.Effects;

/// <summary>Turns the pictures of a stage into as few meshes as their textures and their order allow.</summary>
internal sealed class StampMeshes
{
    private readonly List<Mesh> meshes = [];

    public List<(Mesh Mesh, Texture Texture)> Parts { get; } = [];

    public void Build(List<Stamp> stamps)
    {
        Parts.Clear();
        foreach (Stamp stamp in stamps)
        {
            if (Parts.Count == 0 || Parts[^1].Texture != stamp.Sprite.Texture)
            {
                if (meshes.Count == Parts.Count) meshes.Add(new());
                meshes[Parts.Count].Clear();
                Parts.Add((meshes[Parts.Count], stamp.Sprite.Texture));
            }
            Add(Parts[^1].Mesh, stamp);
        }
    }

    private static void Add(Mesh mesh, in Stamp stamp)
    {
        Sprite sprite = stamp.Sprite;
        Rect uv = sprite.Uv, place = Rect.Between(-sprite.Pivot * sprite.Size, (Vector2.One - sprite.Pivot) * sprite.Size);
        uint color = stamp.Color.Packed;
        int first = mesh.VertexCount;
        mesh.AddQuad(place, uv, color);
        foreach (ref Vertex corner in mesh.Vertices[first..])
            corner.Position = new(Vector2.Transform(new(corner.Position.X, corner.Position.Y), stamp.Place), 0);
    }
}
