/*
 * Lays out text with fixed letter widths instead of a font. Measure cuts the request into letters
 * and hands them to TextLines for line breaking; Set runs Measure, then walks the same letters
 * along the finished lines to place a box for each. The letter lists belong to the thread, so Set
 * relies on Measure having just filled them.
 */
using System.Runtime.InteropServices;
using System.Text;
using Engine.Rendering;

namespace Engine.Text;

/// <summary>
/// Sets texts without a font, for games that nobody looks at: Chinese and Japanese letters are as wide as they are high,
/// all others half of that, and each is a box. Games that run side by side may share it.
/// </summary>
public sealed class PlainTypesetter : ITypesetter
{
    private readonly Texture texture = new(1, 1, [255, 255, 255, 255]);
    private readonly ThreadLocal<List<TextPart>> ownParts = new(static () => []);
    private readonly ThreadLocal<List<Letter>> ownLetters = new(static () => []);

    /// <summary>
    /// Constant, since the one texture is never replaced and no text must be set anew for it.
    /// </summary>
    public int GlyphVersion => 0;

    public void Measure(in TextRequest request, TextLayout layout)
    {
        if (layout.Request == request) return;
        (List<TextPart> parts, List<Letter> letters) = (ownParts.Value!, ownLetters.Value!);
        parts.Clear();
        letters.Clear();
        TextMarks.Read(request, parts);
        // Starting from a blank lets the first letter begin a line; carried across parts, it keeps
        // marks from hiding a letter's neighbour.
        Rune before = new(' ');
        foreach (TextPart part in parts)
        {
            int at = part.Start;
            foreach (Rune rune in request.Text.AsSpan(part.Start, part.End - part.Start).EnumerateRunes())
            {
                float advance = rune.Value == '\n' ? 0 : LineBreaks.IsIdeographic(rune) ? 1 : 0.5f;
                letters.Add(new(at, advance, part.Style, LineBreaks.Traits(before, letters.Count > 0 ? letters[^1].Traits : default, rune)));
                // Counts UTF-16 units, so a letter outside the basic plane moves the place by two.
                at += rune.Utf16SequenceLength;
                before = rune;
            }
        }
        TextLines.Make(CollectionsMarshal.AsSpan(letters), request, layout);
    }

    public void Set(in TextRequest request, TextLayout layout)
    {
        // A layout that was only measured has no texture and must still get its glyphs.
        if (layout.Request == request && layout.Texture != null) return;
        // Keeps Measure from returning early, which would leave another text's letters in the
        // list.
        layout.Request = null;
        Measure(request, layout);
        layout.Texture = texture;
        List<Letter> letters = ownLetters.Value!;
        int next = 0;
        foreach (TextLine line in layout.Lines)
        {
            float x = line.Left;
            for (; next < letters.Count && letters[next].Start < line.End; next++)
            {
                Letter letter = letters[next];
                float size = letter.Style.SizeIn(request), width = letter.Advance * size;
                if ((letter.Traits & (LetterTraits.Blank | LetterTraits.LineEnd)) == 0)
                    layout.Glyphs.Add(new(new(x, line.Baseline, width, size * 0.72f), new(0, 0, 1, 1), letter.Style.ColorIn(request), letter.Start));
                // Blanks draw nothing but still take room: at size 20 one of advance 0.5 moves x
                // by 10.
                x += width;
            }
        }
    }
}
