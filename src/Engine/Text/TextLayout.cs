using System.Numerics;
using Engine.Rendering;

namespace Engine.Text;

/// <summary>One drawn letter: its place in the room, whose lower left corner is (0, 0), and in the glyph texture.</summary>
/// <param name="Index">The place in the text of the first character that it stands for.</param>
public readonly record struct GlyphQuad(Rect Place, Rect Uv, uint Color, int Index);

/// <param name="Start">The place in the text of its first character.</param>
/// <param name="Top">Its upper edge in the room.</param>
/// <param name="Size">That of its largest letters.</param>
/// <param name="Baseline">The height in the room on which its letters stand.</param>
public readonly record struct TextLine(int Start, int End, float Left, float Width, float Top, float Height, float Size, float Baseline);

/// <summary>A text that has been set. The lists are reused by the next text that is set into it.</summary>
public sealed class TextLayout
{
    public List<GlyphQuad> Glyphs { get; } = [];
    public List<TextLine> Lines { get; } = [];

    /// <summary>
    /// How many characters, by their count in the string, found room: those before the first that sticks out, or that a
    /// line had to tear from its word. A text whose whole length is visible fits; otherwise a smaller size may.
    /// </summary>
    public int VisibleCharacters { get; set; }

    /// <summary>What the text needs, whatever the room's height.</summary>
    public Vector2 Size { get; set; }

    /// <summary>Where the glyphs are; null when the text was only measured.</summary>
    public Texture? Texture { get; set; }

    /// <summary>What was set last, so that setting it again can be free.</summary>
    public TextRequest? Request { get; set; }

    public void Clear()
    {
        Glyphs.Clear();
        Lines.Clear();
        (VisibleCharacters, Size, Texture, Request) = (0, default, null, null);
    }
}
