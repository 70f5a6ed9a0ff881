using System.Numerics;

namespace Engine.Text;

public enum HorizontalAlign { Left, Center, Right }

public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>What to set and how. Lengths are in screen units.</summary>
public record struct TextRequest()
{
    public string Text = "";
    public Font? Font;
    public float Size = 44;
    public bool IsBold;
    public bool IsItalic;

    /// <summary>Whether &lt;b&gt;, &lt;i&gt;, &lt;size=30&gt; and &lt;color=#RRGGBB&gt; are marks instead of letters.</summary>
    public bool IsRich;

    /// <summary>See <see cref="Engine.Color.Packed"/>. Its alpha holds for coloured parts too.</summary>
    public uint Color = uint.MaxValue;

    /// <summary>The room for the text. Lines break at its width when <see cref="Wraps"/>, and end at its height when <see cref="IsCut"/>.</summary>
    public Vector2 Room;

    public bool Wraps;

    /// <summary>Leaves out the lines that find no room. The first one always stays.</summary>
    public bool IsCut;

    public HorizontalAlign Horizontal;
    public VerticalAlign Vertical;

    /// <summary>Distance of the lines as a multiple of the usual one, which is 1.34 times the size.</summary>
    public float LineSpacing = 1;

    /// <summary>How many of the window's pixels a unit has where the text is shown: glyphs are made for exactly that.</summary>
    public float PixelsPerUnit = 1;
}
