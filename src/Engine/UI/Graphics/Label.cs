using System.Numerics;
using Engine.Rendering;
using Engine.Text;

namespace Engine.UI;

/// <summary>Shows a text in its rectangle.</summary>
public class Label : Graphic
{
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

    /// <summary>How large the text would like its rectangle to be, where the width is given.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity) => default;

    public override Texture? Texture => Composed.Texture;

    /// <summary>What the typesetter is asked for in a rectangle of some size.</summary>
    protected TextRequest Request(Vector2 room, float fontSize) => default;

    /// <summary>Sets the text for the rectangle. Override it for a fitting of your own.</summary>
    protected virtual void Compose(TextLayout layout) { }

    protected override void BuildMesh(Mesh mesh) { }
}
