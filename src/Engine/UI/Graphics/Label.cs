using System.Numerics;
using Engine.Rendering;
using Engine.Text;

namespace Engine.UI;

/// <summary>Shows a text in its rectangle.</summary>
public class Label : Graphic
{
    /// <summary>Stands for the label's own colour while the text is set, so that another colour needs no new setting.</summary>
    private const uint OwnColor = 0xFF000001;

    private const float AnyRoom = 1e6f;

    private readonly TextLayout measured = new();
    private TextRequest fittedFor;
    private float fittingSize;

    /// <summary>Pixels of the window for a unit of the canvas.</summary>
    private float pixelsPerUnit;

    /// <summary>How much larger than its canvas the text is shown, and its glyphs are made.</summary>
    private float shownScale = 1, glyphScale = 1;
    private string text = "";
    private Font? font;
    private float size = 40, lineSpacing = 1, smallestSize = 10, largestSize = 40;
    private bool isBold, isItalic, isRich = true, wraps = true, isCut, fits;
    private HorizontalAlign horizontal = HorizontalAlign.Center;
    private VerticalAlign vertical = VerticalAlign.Middle;

    public string Text
    {
        get => text;
        set => Set(ref text, value ?? "");
    }

    /// <summary>Null for the game's default font.</summary>
    public Font? Font
    {
        get => font;
        set => Set(ref font, value);
    }

    /// <summary>In units of the canvas.</summary>
    public float Size
    {
        get => size;
        set => Set(ref size, value);
    }

    public bool IsBold
    {
        get => isBold;
        set => Set(ref isBold, value);
    }

    public bool IsItalic
    {
        get => isItalic;
        set => Set(ref isItalic, value);
    }

    /// <summary>Whether marks such as &lt;color=#RRGGBB&gt; are followed instead of shown.</summary>
    public bool IsRich
    {
        get => isRich;
        set => Set(ref isRich, value);
    }

    public HorizontalAlign Horizontal
    {
        get => horizontal;
        set => Set(ref horizontal, value);
    }

    public VerticalAlign Vertical
    {
        get => vertical;
        set => Set(ref vertical, value);
    }

    /// <summary>Whether lines break at the rectangle's width.</summary>
    public bool Wraps
    {
        get => wraps;
        set => Set(ref wraps, value);
    }

    /// <summary>Whether lines that find no room in the rectangle's height are left out.</summary>
    public bool IsCut
    {
        get => isCut;
        set => Set(ref isCut, value);
    }

    public float LineSpacing
    {
        get => lineSpacing;
        set => Set(ref lineSpacing, value);
    }

    /// <summary>Whether the text takes the largest size, between the next two, at which all of it finds room.</summary>
    public bool Fits
    {
        get => fits;
        set => Set(ref fits, value);
    }

    public float SmallestSize
    {
        get => smallestSize;
        set => Set(ref smallestSize, value);
    }

    public float LargestSize
    {
        get => largestSize;
        set => Set(ref largestSize, value);
    }

    /// <summary>The text as it was last set.</summary>
    public TextLayout Composed { get; } = new();

    public override Texture? Texture => Composed.Texture;

    /// <summary>How large the rectangle must be to hold the text, if its lines may be this wide.</summary>
    public Vector2 PreferredSize(float width = AnyRoom)
    {
        Game.Settings.Typesetter.Measure(Request(new(width, AnyRoom), fits ? largestSize : size), measured);
        return measured.Size;
    }

    /// <summary>The size of another text, or of a part of this one, in one line.</summary>
    internal Vector2 PreferredSizeOf(string other)
    {
        TextRequest request = (Composed.Request ?? Request(default, size)) with { Text = other, Room = new(AnyRoom), Wraps = false };
        Game.Settings.Typesetter.Measure(request, measured);
        return measured.Size;
    }

    /// <summary>What the typesetter is asked for in a room of some size.</summary>
    protected TextRequest Request(Vector2 room, float fontSize) => new()
    {
        Text = text,
        Font = font.OrNull() ?? Game.DefaultFont,
        Size = fontSize,
        IsBold = isBold,
        IsItalic = isItalic,
        IsRich = isRich,
        Color = OwnColor,
        Room = room,
        Wraps = wraps,
        IsCut = isCut,
        Horizontal = horizontal,
        Vertical = vertical,
        LineSpacing = lineSpacing,
        PixelsPerUnit = pixelsPerUnit * glyphScale,
    };

    /// <summary>Sets the text for the rectangle. Override it for a fitting of your own.</summary>
    protected virtual void Compose(TextLayout layout)
    {
        TextRequest request = Request(Layout.Size, size);
        if (fits) request.Size = FittingSize(request);
        Game.Settings.Typesetter.Set(request, layout);
    }

    protected override void BuildMesh(Mesh mesh)
    {
        Compose(Composed);
        Vector2 corner = Layout.Rect.Min;
        Color shade = Color * Tint;
        uint own = shade.Packed;
        mesh.Reserve(Composed.Glyphs.Count * 4, Composed.Glyphs.Count * 2);
        foreach (GlyphQuad glyph in Composed.Glyphs)
        {
            uint alpha = (uint)((glyph.Color >> 24) * Math.Clamp(shade.A, 0, 1) + 0.5f);
            Rect place = glyph.Place with { X = glyph.Place.X + corner.X, Y = glyph.Place.Y + corner.Y };
            mesh.AddQuad(place, glyph.Uv, glyph.Color == OwnColor ? own : glyph.Color & 0xFFFFFF | alpha << 24);
        }
    }

    /// <summary>Has the typesetter set the text even if it is the same: its glyphs have moved.</summary>
    internal void SetAnew()
    {
        Composed.Request = null;
        MarkDirty();
    }

    internal override void Renew()
    {
        FollowScale();
        base.Renew();
    }

    /// <summary>With its lower left corner on a whole pixel of the window, so that the letters are sharp.</summary>
    internal override Matrix4x4 PlaceFor(Camera camera)
    {
        Matrix4x4 world = Transform.World;
        bool isUpright = world is { M12: 0, M13: 0, M21: 0, M23: 0 } && camera.IsOrthographic && camera.Transform.Rotation.IsIdentity;
        if (!isUpright || IsStretched) return world;
        float pixel = camera.UnitsPerScreenUnit(1) / Game.Screen.PixelsPerUnit;
        Vector3 corner = Vector3.Transform(new Vector3(Layout.Rect.Min, 0), world) - camera.Transform.Position;
        Vector2 place = new Vector2(corner.X, corner.Y) / pixel + Game.Screen.Size / 2 * Game.Screen.PixelsPerUnit;
        world.M41 += (MathF.Round(place.X) - place.X) * pixel;
        world.M42 += (MathF.Round(place.Y) - place.Y) * pixel;
        return world;
    }

    private bool IsStretched => shownScale is > 0.01f and < 100 && MathF.Abs(shownScale / glyphScale - 1) > 0.01f;

    /// <summary>
    /// Glyphs are made for the size in which they are shown. While a text grows or shrinks its letters stretch along; once
    /// it stands still they are made anew.
    /// </summary>
    private void FollowScale()
    {
        (float unit, float before) = (pixelsPerUnit, shownScale);
        pixelsPerUnit = (Canvas?.Scale ?? 1) * Game.Screen.PixelsPerUnit;
        shownScale = Canvas == null ? 1 : Transform.Scale.X / Canvas.Topmost.Transform.Scale.X;
        bool standsStill = shownScale == before;
        if (IsStretched && standsStill) glyphScale = shownScale;
        else if (IsStretched) Game.Canvases.Changes++; // to look again in the next frame
        if (unit != pixelsPerUnit || Composed.Request is { } made && made.PixelsPerUnit != pixelsPerUnit * glyphScale) MarkDirty();
    }

    /// <summary>The largest whole size at which every character finds room.</summary>
    private float FittingSize(TextRequest request)
    {
        (request.IsCut, request.Size) = (true, largestSize);
        if (request == fittedFor) return fittingSize;
        fittedFor = request;
        float low = MathF.Min(smallestSize, largestSize), high = largestSize;
        while (low < high)
        {
            request.Size = MathF.Min(MathF.Floor((low + high) / 2) + 1, high);
            Game.Settings.Typesetter.Measure(request, measured);
            if (measured.VisibleCharacters >= text.Length) low = request.Size;
            else high = request.Size - 1;
        }
        return fittingSize = MathF.Max(low, smallestSize);
    }
}
