using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

public enum ImageKind
{
    /// <summary>Stretched over the rectangle; sliced if the sprite has borders.</summary>
    Simple,
    /// <summary>Its borders keep their size, only what lies between them stretches.</summary>
    Sliced,
    /// <summary>Repeated in its own size, within its borders if it has any.</summary>
    Tiled,
    /// <summary>Shown in part: see <see cref="Image.Fill"/>.</summary>
    Filled,
}

public enum FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// <summary>Where a filled image begins: an edge for straight fills and half circles, a corner for quarters.</summary>
public enum FillOrigin { Left, Bottom, Right, Top, BottomLeft, TopLeft, TopRight, BottomRight }

/// <summary>Shows a sprite, or a plain area without one.</summary>
public class Image : Graphic, IHitFilter
{
    private Sprite? sprite, overrideSprite;
    private ImageKind kind;
    private FillMethod fillMethod;
    private FillOrigin fillOrigin;
    private float fill = 1;
    private bool isClockwise = true, fillsCenter = true;

    public Sprite? Sprite
    {
        get => sprite;
        set => Set(ref sprite, value);
    }

    /// <summary>Shown instead of <see cref="Sprite"/> as long as it is set.</summary>
    [NotCopied]
    public Sprite? OverrideSprite
    {
        get => overrideSprite;
        set => Set(ref overrideSprite, value);
    }

    /// <summary>What is shown: the override, else the sprite.</summary>
    public Sprite? ActiveSprite => overrideSprite.OrNull() ?? sprite.OrNull();

    public ImageKind Kind
    {
        get => kind;
        set => Set(ref kind, value);
    }

    /// <summary>For a filled image: how much of it shows, from 0 to 1.</summary>
    public float Fill
    {
        get => fill;
        set => Set(ref fill, Math.Clamp(value, 0, 1));
    }

    public FillMethod FillMethod
    {
        get => fillMethod;
        set => Set(ref fillMethod, value);
    }

    public FillOrigin FillOrigin
    {
        get => fillOrigin;
        set => Set(ref fillOrigin, value);
    }

    public bool IsClockwise
    {
        get => isClockwise;
        set => Set(ref isClockwise, value);
    }

    /// <summary>Whether the middle of a sliced or tiled image is drawn, or only its borders.</summary>
    public bool FillsCenter
    {
        get => fillsCenter;
        set => Set(ref fillsCenter, value);
    }

    /// <summary>Hits on pixels with less alpha go through; at 0 the whole rectangle is hit.</summary>
    public float HitAlpha { get; set; }

    public override Texture? Texture => ActiveSprite?.Texture;

    /// <summary>Gives the rectangle the size that the sprite is meant to have.</summary>
    public void SetNativeSize()
    {
        if (ActiveSprite is { } shown) Layout.Resize(shown.Size.X, shown.Size.Y);
    }

    /// <summary>Whether the image can be hit at a point; override it for a form of your own.</summary>
    public virtual bool IsHit(Vector2 screenPoint, Camera? camera)
    {
        if (HitAlpha <= 0 || ActiveSprite is not { } shown) return true;
        if (!Layout.TryToLocal(screenPoint, camera, out Vector2 point) || !Layout.Rect.Contains(point)) return false;
        Rect place = Layout.Rect;
        bool hasSlices = kind == ImageKind.Tiled || IsSliced(shown);
        Vector2 share = hasSlices ? ImageMesh.Unslice(place, shown, point) : (point - place.Min) / place.Size;
        Texture texture = shown.Texture;
        int x = (int)(shown.Pixels.X + shown.Pixels.Width * share.X), y = (int)(shown.Pixels.Y + shown.Pixels.Height * share.Y);
        int row = Math.Clamp(texture.Height - 1 - y, 0, texture.Height - 1), column = Math.Clamp(x, 0, texture.Width - 1);
        return texture.Pixels[(row * texture.Width + column) * 4 + 3] >= HitAlpha * 255;
    }

    protected override void BuildMesh(Mesh mesh)
    {
        Rect place = Layout.Rect;
        Color color = Color * Tint;
        bool isSeen = color.A > 0 || Get<Mask>() != null;
        if (place.Width <= 0 || place.Height <= 0 || !isSeen) return;
        uint shade = color.Packed;
        Sprite? shown = ActiveSprite;
        if (kind == ImageKind.Filled) ImageMesh.Filled(mesh, place, shown?.Uv ?? new(0, 0, 1, 1), shade, this);
        else if (shown != null && IsSliced(shown)) ImageMesh.Sliced(mesh, place, shown, shade, fillsCenter);
        else if (shown != null && kind == ImageKind.Tiled) ImageMesh.Tiled(mesh, place, shown, shade, fillsCenter);
        else mesh.AddQuad(place, shown?.Uv ?? new(0, 0, 1, 1), shade);
    }

    private bool IsSliced(Sprite shown) => kind == ImageKind.Sliced || kind == ImageKind.Simple && shown.Border != default;
}
