namespace Engine.Rendering;

/// <summary>Shows a model.</summary>
public sealed class MeshRenderer : SurfaceRenderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>The model's own picture: many balls can share a mesh and a material and yet differ.</summary>
    public Texture? Texture { get; set; }

    public override void Draw(Camera camera, View view)
    {
        if (Mesh.Exists()) view.Calls.Add(Call(camera, Mesh, Transform.World, Texture));
    }
}
