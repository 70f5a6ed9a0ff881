using System.Globalization;
using System.Text;
using Engine.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;
using Font = Engine.Text.Font;

namespace Engine.Desktop.Text;

/// <summary>Turns texts into letters and glyphs, and remembers those it met lately.</summary>
internal sealed class Shaper(FontBook fonts) : IDisposable
{
    private const int Remembered = 2000;

    private readonly record struct Key(string Text, Font? Font, bool IsBold, bool IsItalic, bool IsRich);

    private readonly Buffer buffer = new();
    private readonly List<TextPart> parts = [];
    private readonly List<Letter> letters = [];
    private readonly List<ShapedGlyph> glyphs = [];
    private Dictionary<Key, ShapedText> recent = [], older = [];

    public ShapedText Shape(in TextRequest request)
    {
        Key key = new(request.Text, request.Font, request.IsBold, request.IsItalic, request.IsRich);
        if (recent.TryGetValue(key, out ShapedText? shaped)) return shaped;
        if (recent.Count >= Remembered) (recent, older) = ([], recent);
        if (!older.Remove(key, out shaped)) shaped = ShapeAnew(request);
        return recent[key] = shaped;
    }

    public void Dispose() => buffer.Dispose();

    private ShapedText ShapeAnew(in TextRequest request)
    {
        parts.Clear();
        letters.Clear();
        glyphs.Clear();
        TextMarks.Read(request, parts);
        FontWish whole = FontWish.Of(request.Text, request.Font);
        Rune before = new(' ');
        foreach (TextPart part in parts)
        {
            FontWish wish = whole with { IsBold = part.Style.IsBold, IsItalic = part.Style.IsItalic };
            int start = part.Start;
            FontFace? face = null;
            bool hasFont = false;
            for (int at = start; at < part.End;)
            {
                Rune rune = RuneAt(request.Text, at);
                if (!GoesWithAnyFont(rune))
                {
                    FontFace? own = fonts.Find(rune, wish);
                    if (hasFont && own != face)
                    {
                        AddRun(request, part with { Start = start, End = at }, face, wish.Language, ref before);
                        start = at;
                    }
                    (face, hasFont) = (own, true);
                }
                at += rune.Utf16SequenceLength;
            }
            if (!hasFont) face = fonts.Find(new(' '), wish);
            AddRun(request, part with { Start = start }, face, wish.Language, ref before);
        }
        return new([.. letters], [.. glyphs]);
    }

    /// <summary>Adds characters that share a font. Without one they leave a gap.</summary>
    private void AddRun(in TextRequest request, TextPart run, FontFace? face, string language, ref Rune before)
    {
        if (face == null)
        {
            for (int at = run.Start; at < run.End; at += before.Utf16SequenceLength) AddLetter(request, run, at, 0.5f, ref before);
            return;
        }

        buffer.ClearContents();
        buffer.AddUtf16(request.Text, run.Start, run.End - run.Start);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        if (language != "") buffer.Language = new(language);
        face.Shape(buffer);

        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        float unit = 1f / face.UnitsPerEm;
        for (int i = 0; i < infos.Length;)
        {
            uint letter = infos[i].Cluster;
            float advance = 0;
            for (; i < infos.Length && infos[i].Cluster == letter; i++)
            {
                if (infos[i].Codepoint != 0)
                    glyphs.Add(new(face, (ushort)infos[i].Codepoint, letters.Count, advance + positions[i].XOffset * unit, positions[i].YOffset * unit));
                advance += positions[i].XAdvance * unit;
            }
            AddLetter(request, run, (int)letter, advance, ref before);
        }
    }

    private void AddLetter(in TextRequest request, TextPart run, int at, float advance, ref Rune before)
    {
        Rune rune = RuneAt(request.Text, at);
        LetterTraits traits = LineBreaks.Traits(before, letters.Count > 0 ? letters[^1].Traits : default, rune);
        letters.Add(new(at, Rune.IsControl(rune) ? 0 : advance, run.Style, traits));
        before = rune;
    }

    public static bool GoesWithAnyFont(Rune rune) => Rune.IsWhiteSpace(rune) || Rune.GetUnicodeCategory(rune) is
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;

    private static Rune RuneAt(string text, int at) => Rune.TryGetRuneAt(text, at, out Rune rune) ? rune : Rune.ReplacementChar;
}
