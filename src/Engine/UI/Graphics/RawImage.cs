using Engine.Rendering;

namespace Engine.UI;

/// <summary>Shows a texture, or a part of it, stretched over the rectangle.</summary>
public class RawImage : Graphic
{
    private Texture? picture;
    private Rect uv = new(0, 0, 1, 1);

    public Texture? Picture
    {
        get => picture;
        set => Set(ref picture, value);
    }

    /// <summary>The part of the texture, as fractions from its lower left corner.</summary>
    public Rect Uv
    {
        get => uv;
        set => Set(ref uv, value);
    }

    public override Texture? Texture => picture.OrNull();

    protected override void BuildMesh(Mesh mesh) => mesh.AddQuad(Layout.Rect, uv, (Color * Tint).Packed);
}
