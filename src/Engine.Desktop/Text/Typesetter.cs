using System.Numerics;
using System.Text;
using Engine.Text;
using SkiaSharp;

namespace Engine.Desktop.Text;

/// <summary>Sets texts in the fonts of this machine, each glyph drawn at the very size at which it is seen.</summary>
public sealed class Typesetter : ITypesetter, IDisposable
{
    /// <summary>Letters larger than this many pixels are drawn at this size and stretched.</summary>
    private const float LargestGlyph = 256;

    /// <summary>A text starts again when the texture gave way to a new one under it; a text that fills even the largest stays cut.</summary>
    private const int MostAttempts = 8;

    private readonly FontBook fonts;
    private readonly Shaper shaper;
    private readonly GlyphAtlas atlas = new();

    /// <param name="knowsMachine">Whether fonts of this machine may step in for those that came with the program.</param>
    public Typesetter(bool knowsMachine = true)
    {
        fonts = new(knowsMachine);
        shaper = new(fonts);
    }

    public int GlyphVersion => atlas.Version;

    public void Measure(in TextRequest request, TextLayout layout)
    {
        if (layout.Request != request) TextLines.Make(shaper.Shape(request).Letters, request, layout);
    }

    public void Set(in TextRequest request, TextLayout layout)
    {
        if (layout.Texture == atlas.Texture && layout.Request == request) return;
        ShapedText text = shaper.Shape(request);
        TextLines.Make(text.Letters, request, layout);
        for (int attempt = 0; attempt < MostAttempts && layout.Texture != atlas.Texture; attempt++)
        {
            layout.Glyphs.Clear();
            layout.Texture = atlas.Texture;
            AddGlyphs(text, request, layout);
        }
        atlas.Apply();
    }

    /// <summary>Whether there is a font for every letter of the text.</summary>
    public bool CanShow(string text)
    {
        FontWish wish = FontWish.Of(text, null);
        foreach (Rune letter in text.EnumerateRunes())
            if (!Shaper.GoesWithAnyFont(letter) && !fonts.Has(letter, wish)) return false;
        return true;
    }

    /// <summary>The letters of a line as one shape, from the left end of the baseline on, y down.</summary>
    public SKPath Outline(in TextRequest request)
    {
        using var outline = new SKPathBuilder();
        ShapedText text = shaper.Shape(request);
        float pen = 0;
        int next = 0;
        for (int letter = 0; letter < text.Letters.Length; letter++)
        {
            for (; next < text.Glyphs.Length && text.Glyphs[next] is var glyph && glyph.Letter == letter; next++)
            {
                using SKFont font = glyph.Face.Sized(request.Size);
                using SKPath? shape = font.GetGlyphPath(glyph.Id);
                if (shape != null) outline.AddPath(shape, pen + glyph.X * request.Size, -glyph.Y * request.Size);
            }
            pen += text.Letters[letter].Advance * request.Size;
        }
        return outline.Detach();
    }

    public void Dispose()
    {
        atlas.Dispose();
        shaper.Dispose();
        fonts.Dispose();
    }

    private void AddGlyphs(ShapedText text, in TextRequest request, TextLayout layout)
    {
        int next = 0, glyph = 0;
        foreach (TextLine line in layout.Lines)
        {
            Vector2 pen = new(line.Left, line.Baseline);
            for (; next < text.Letters.Length && text.Letters[next].Start < line.End; next++)
            {
                Letter letter = text.Letters[next];
                for (; glyph < text.Glyphs.Length && text.Glyphs[glyph].Letter == next; glyph++) AddGlyph(text.Glyphs[glyph], letter, pen, request, layout);
                pen.X += letter.Advance * letter.Style.SizeIn(request);
            }
        }
    }

    private void AddGlyph(in ShapedGlyph glyph, in Letter letter, Vector2 pen, in TextRequest request, TextLayout layout)
    {
        float size = letter.Style.SizeIn(request), pixels = MathF.Min(size * request.PixelsPerUnit, LargestGlyph), unit = size / pixels;
        int quarters = (int)MathF.Round((pen.X + glyph.X * size) / unit * 4), column = quarters >> 2;
        int row = (int)MathF.Round((pen.Y + glyph.Y * size) / unit);
        GlyphSpot spot = atlas.Get(glyph.Face, glyph.Id, pixels, quarters & 3);
        if (spot.Width == 0) return;

        float right = 1f / atlas.Texture.Width, up = 1f / atlas.Texture.Height;
        Rect place = new((column + spot.Left) * unit, (row - spot.Top - spot.Height) * unit, spot.Width * unit, spot.Height * unit);
        Rect uv = new(spot.X * right, 1 - (spot.Y + spot.Height) * up, spot.Width * right, spot.Height * up);
        layout.Glyphs.Add(new(place, uv, letter.Style.ColorIn(request), letter.Start));
    }
}
