using System.Numerics;
using Engine.UI;

namespace Engine.Rendering;

/// <summary>
/// A renderer whose look comes from a material: a model, a sprite, a line or an effect. Where the material has the values
/// "_MinX", "_MaxX", "_MinY" and "_MaxY", only what lies between these places of the world is shown: so models stay within
/// the list or the panel that holds them. Among widgets it fades with them, and shows only within their clip area.
/// </summary>
public abstract class SurfaceRenderer : Renderer
{
    private Material material = Material.Plain;
    private bool isOwn;

    /// <summary>May be shared with others; see <see cref="OwnMaterial"/>.</summary>
    public Material Material
    {
        get => material;
        set => (material, isOwn) = (value, false);
    }

    /// <summary>The material as a copy that nobody else draws with, made when first asked for.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (!isOwn) (material, isOwn) = (material.Copy(), true);
            return material;
        }
    }

    /// <summary>Multiplied into everything that it draws.</summary>
    public Color Color { get; set; } = Color.White;

    private protected DrawCall Call(Camera camera, Mesh mesh, in Matrix4x4 world, Texture? texture) => new()
    {
        Mesh = mesh, World = world, Material = material, Texture = texture, Tint = Color * material.Color,
        Alpha = Object.GetAbove<CanvasGroup>()?.TotalAlpha ?? 1, Clip = Object.GetAbove<ClipArea>()?.OnScreen(camera),
    };
}
