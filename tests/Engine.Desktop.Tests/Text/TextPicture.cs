using System.Numerics;
using Engine.Text;
using SkiaSharp;

namespace Engine.Desktop.Tests.Text;

/// <summary>Shows set texts as the window does, pixel for pixel, but without one.</summary>
internal sealed class TextPicture(int width, int height, SKColor background) : IDisposable
{
    private readonly SKBitmap pixels = Filled(width, height, background);

    /// <summary>Adds a text whose room has its lower left corner at a pixel, counted from the picture's.</summary>
    public void Add(TextLayout layout, int left, int bottom, float pixelsPerUnit = 1)
    {
        Engine.Rendering.Texture texture = layout.Texture!;
        ReadOnlySpan<byte> source = texture.Pixels;
        foreach (GlyphQuad glyph in layout.Glyphs)
        {
            Vector2 corner = glyph.Place.Min * pixelsPerUnit, size = glyph.Place.Size * pixelsPerUnit;
            int x = left + Whole(corner.X), y = pixels.Height - bottom - Whole(corner.Y + size.Y);
            int u = Whole(glyph.Uv.X * texture.Width), v = texture.Height - Whole(glyph.Uv.Max.Y * texture.Height);
            Color color = Color.Unpack(glyph.Color);
            for (int row = 0; row < Whole(size.Y); row++)
                for (int column = 0; column < Whole(size.X); column++)
                    Blend(x + column, y + row, color, source[((v + row) * texture.Width + u + column) * 4 + 3] / 255f);
        }
    }

    public byte[] Pixels => pixels.Bytes;

    public void Save(string name)
    {
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "pictures")).FullName, name);
        using SKData png = pixels.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
    }

    public void Dispose() => pixels.Dispose();

    private static int Whole(float value)
    {
        Assert.Equal(MathF.Round(value), value, 0.02f); // off the pixels a glyph would blur
        return (int)MathF.Round(value);
    }

    private static SKBitmap Filled(int width, int height, SKColor color)
    {
        SKBitmap bitmap = new(width, height);
        bitmap.Erase(color);
        return bitmap;
    }

    private void Blend(int x, int y, Color color, float alpha)
    {
        if (x < 0 || y < 0 || x >= pixels.Width || y >= pixels.Height) return;
        SKColor under = pixels.GetPixel(x, y);
        alpha *= color.A;
        pixels.SetPixel(x, y, new(Mix(under.Red, color.R), Mix(under.Green, color.G), Mix(under.Blue, color.B)));

        byte Mix(byte from, float to) => (byte)(from + (to * 255 - from) * alpha + 0.5f);
    }
}
