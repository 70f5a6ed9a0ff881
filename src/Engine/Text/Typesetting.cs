using System.Numerics;
using Engine.Rendering;

namespace Engine.Text;

public enum HorizontalAlign { Left, Center, Right }

public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>The families to set a text in, in order of preference: the first one on the machine that has a letter gives it.</summary>
public sealed class Font(params IReadOnlyList<string> families) : Thing
{
    public IReadOnlyList<string> Families { get; } = families;
}

/// <summary>What to set and how. Lengths are in screen units.</summary>
public record struct TextRequest
{
    public string Text;
    public Font Font;
    public float Size;
    public bool IsBold;
    public bool IsItalic;

    /// <summary>Whether &lt;b&gt;, &lt;i&gt;, &lt;size=30&gt; and &lt;color=#RRGGBB&gt; are marks instead of letters.</summary>
    public bool IsRich;

    public uint Color;

    /// <summary>The room for the text. Lines break at its width when <see cref="Wraps"/>, and end at its height when <see cref="IsCut"/>.</summary>
    public Vector2 Room;

    public bool Wraps;
    public bool IsCut;
    public HorizontalAlign Horizontal;
    public VerticalAlign Vertical;

    /// <summary>Distance of the lines as a multiple of the font's own.</summary>
    public float LineSpacing;

    /// <summary>How many of the window's pixels a unit has where the text is shown: glyphs are made for exactly that.</summary>
    public float PixelsPerUnit;
}

/// <summary>One drawn letter: its place in the room, whose lower left corner is (0, 0), and in the glyph texture.</summary>
/// <param name="Index">The place in the text of the first character that it stands for.</param>
public readonly record struct GlyphQuad(Rect Place, Rect Uv, uint Color, int Index);

/// <param name="Start">The place in the text of its first character.</param>
/// <param name="Top">Its upper edge in the room.</param>
public readonly record struct TextLine(int Start, int End, float Left, float Width, float Top, float Height);

/// <summary>A text that has been set. The lists are reused by the next text that is set into it.</summary>
public sealed class TextLayout
{
    public List<GlyphQuad> Glyphs { get; } = [];
    public List<TextLine> Lines { get; } = [];

    /// <summary>How many characters, by their count in the string, found room.</summary>
    public int VisibleCharacters { get; set; }

    /// <summary>What the text needs, whatever the room.</summary>
    public Vector2 Size { get; set; }

    public Texture? Texture { get; set; }

    public void Clear()
    {
        Glyphs.Clear();
        Lines.Clear();
        (VisibleCharacters, Size) = (0, default);
    }
}

/// <summary>Measures and sets texts. The window brings one with real letters; without a window <see cref="PlainTypesetter"/> serves.</summary>
public interface ITypesetter
{
    /// <summary>Rises when glyphs lost their place in the texture: every text must be set anew.</summary>
    int GlyphVersion { get; }

    void Set(in TextRequest request, TextLayout layout);
}
