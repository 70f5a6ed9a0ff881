using System.Runtime.InteropServices;

namespace Engine.Text;

/// <summary>
/// Makes lines of letters and puts them in their room. A line's height and baseline follow from its size alone, so a text
/// stands where its screen was drawn, whichever font and language it has: capitals are centred on the line's middle.
/// </summary>
public static class TextLines
{
    private const float UsualHeight = 1.34f;
    private const float BaselineBelowMiddle = 0.36f;

    /// <summary>Against lines that break, and letters that vanish, for a rounding error.</summary>
    private const float Tolerance = 0.05f;

    /// <summary>More than these are a page, whose lines are full.</summary>
    private const int MostEvenLines = 6;

    /// <summary>Each halves how far lines may be from their narrowest.</summary>
    private const int EveningSteps = 7;

    /// <summary>So much wider than need be may lines be that begin where the text takes a breath.</summary>
    private const float LongerForBreath = 1.35f;

    /// <summary>Fills everything in the layout but the glyphs.</summary>
    public static void Make(ReadOnlySpan<Letter> letters, in TextRequest request, TextLayout layout)
    {
        layout.Clear();
        layout.Request = request;
        Break(letters, request, request.Room.X, LetterTraits.MayStartLine, layout);
        if (request.Wraps && layout.Lines.Count is > 1 and <= MostEvenLines) Even(letters, request, layout);
        Cut(request, layout);
        Place(request, layout);
    }

    /// <summary>
    /// Full lines often leave a single word for the last, or a single letter where they may break within words. So all get about as
    /// long as each other, and begin where the text takes a breath if that makes them little longer.
    /// </summary>
    private static void Even(ReadOnlySpan<Letter> letters, in TextRequest request, TextLayout layout)
    {
        (int lines, int visible) = (layout.Lines.Count, layout.VisibleCharacters);
        LetterTraits breaths = MayBreakWords(letters) ? LetterTraits.StartsPhrase : LetterTraits.StartsClause;
        float anywhere = Narrowest(letters, request, LetterTraits.MayStartLine, lines, visible, layout);
        float atBreaths = Narrowest(letters, request, breaths, lines, visible, layout);
        if (atBreaths <= anywhere * LongerForBreath) Break(letters, request, atBreaths, breaths, layout);
        else Break(letters, request, anywhere, LetterTraits.MayStartLine, layout);
    }

    private static bool MayBreakWords(ReadOnlySpan<Letter> letters)
    {
        for (int i = 1; i < letters.Length; i++)
            if (letters[i].Is(LetterTraits.MayStartLine) && !letters[i - 1].Is(LetterTraits.Blank)) return true;
        return false;
    }

    /// <summary>The least width that needs no more lines and hides nothing; infinite when there is none.</summary>
    private static float Narrowest(ReadOnlySpan<Letter> letters, in TextRequest request, LetterTraits breaks, int lines, int visible, TextLayout layout)
    {
        float tooNarrow = 0, width = float.PositiveInfinity, next = request.Room.X;
        for (int i = 0; i <= EveningSteps; i++)
        {
            Break(letters, request, next, breaks, layout);
            if (layout.Lines.Count == lines && layout.VisibleCharacters == visible) width = next;
            else if (i == 0) break;
            else tooNarrow = next;
            next = (tooNarrow + width) / 2;
        }
        return width;
    }

    /// <param name="room">The width at which lines break.</param>
    /// <param name="breaks">The letters before which they may.</param>
    private static void Break(ReadOnlySpan<Letter> letters, in TextRequest request, float room, LetterTraits breaks, TextLayout layout)
    {
        layout.Lines.Clear();
        (layout.Size, layout.VisibleCharacters) = (default, request.Text.Length);
        int start = 0, mayBreak = 0;
        float width = 0, widthAtBreak = 0, inked = 0;
        for (int i = 0; i < letters.Length; i++)
        {
            Letter letter = letters[i];
            if (letter.Is(LetterTraits.LineEnd))
            {
                Add(letters, start, i + 1, width, request, layout);
                (start, mayBreak, width, inked) = (i + 1, i + 1, 0, 0);
                continue;
            }
            if (letter.Is(breaks)) (mayBreak, widthAtBreak) = (i, inked);

            width += letter.Advance * letter.Style.SizeIn(request);
            if (letter.Is(LetterTraits.Blank)) continue;
            if (width > room + Tolerance)
            {
                bool isWhole = request.Wraps && mayBreak > start;
                if (!isWhole) Hide(letter.Start, layout);
                if (request.Wraps && i > start)
                {
                    int next = isWhole ? mayBreak : i;
                    Add(letters, start, next, isWhole ? widthAtBreak : inked, request, layout);
                    (start, mayBreak, width, inked) = (next, next, 0, 0);
                    i = next - 1;
                    continue;
                }
            }
            inked = width;
        }
        Add(letters, start, letters.Length, width, request, layout);
    }

    private static void Add(ReadOnlySpan<Letter> letters, int from, int to, float width, in TextRequest request, TextLayout layout)
    {
        float size = 0;
        foreach (Letter letter in letters[from..to]) size = Math.Max(size, letter.Style.SizeIn(request));
        if (size == 0) size = request.Size;
        int start = layout.Lines.Count > 0 ? layout.Lines[^1].End : 0;
        int end = to < letters.Length ? letters[to].Start : request.Text.Length;
        float height = size * UsualHeight * request.LineSpacing;
        layout.Lines.Add(new(start, end, 0, width, 0, height, size, 0));
        layout.Size = new(Math.Max(layout.Size.X, width), layout.Size.Y + height);
    }

    /// <summary>A line finds room if its letters do: the usual blank above the first and below the last may stick out.</summary>
    private static void Cut(in TextRequest request, TextLayout layout)
    {
        List<TextLine> lines = layout.Lines;
        float above = 0, blankOnTop = (lines[0].Height - lines[0].Size) / 2;
        for (int i = 0; i < lines.Count; i++)
        {
            float bottom = above + (lines[i].Height + lines[i].Size) / 2 - blankOnTop;
            above += lines[i].Height;
            if (bottom <= request.Room.Y + Tolerance) continue;
            Hide(lines[i].Start, layout);
            if (request.IsCut) lines.RemoveRange(Math.Max(i, 1), lines.Count - Math.Max(i, 1));
            return;
        }
    }

    private static void Place(in TextRequest request, TextLayout layout)
    {
        float height = 0;
        foreach (TextLine line in layout.Lines) height += line.Height;
        float top = request.Vertical switch
        {
            VerticalAlign.Top => request.Room.Y,
            VerticalAlign.Middle => (request.Room.Y + height) / 2,
            _ => height,
        };
        foreach (ref TextLine line in CollectionsMarshal.AsSpan(layout.Lines))
        {
            float free = request.Room.X - line.Width;
            float left = request.Horizontal switch
            {
                HorizontalAlign.Left => 0,
                HorizontalAlign.Center => free / 2,
                _ => free,
            };
            float baseline = top - line.Height / 2 - line.Size * BaselineBelowMiddle;
            line = line with { Left = OnPixel(left, request), Top = top, Baseline = OnPixel(baseline, request) };
            top -= line.Height;
        }
    }

    private static float OnPixel(float place, in TextRequest request) => MathF.Round(place * request.PixelsPerUnit) / request.PixelsPerUnit;

    private static void Hide(int from, TextLayout layout) => layout.VisibleCharacters = Math.Min(layout.VisibleCharacters, from);
}
