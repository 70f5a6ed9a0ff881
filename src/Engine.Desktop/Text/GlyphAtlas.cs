using System.Runtime.InteropServices;
using Engine.Rendering;
using SkiaSharp;

namespace Engine.Desktop.Text;

/// <summary>Where a glyph lies in the texture, and how far its upper left corner is from the point where it is set, in pixels.</summary>
internal readonly record struct GlyphSpot(short X, short Y, short Width, short Height, short Left, short Top);

/// <summary>
/// One texture with all glyphs that were drawn lately, each at the very size at which it is seen. When it is full it
/// starts afresh, and larger if what it held was needed again.
/// </summary>
internal sealed class GlyphAtlas : IDisposable
{
    private readonly record struct Key(FontFace Face, ushort Glyph, short QuarterPixels, byte Shift);

    private const int LargestSide = 4096;

    /// <summary>Clear pixels around each glyph, so that its edge stays soft where it is drawn between pixels.</summary>
    private const int Margin = 1;

    /// <summary>Skia thickens light letters and thins dark ones. Those of a middle grey keep the weight that they were designed with.</summary>
    private readonly SKPaint paint = new() { IsAntialias = true, Color = SKColors.Gray };

    private Dictionary<Key, GlyphSpot> spots = [], former = [];
    private Texture? formerTexture;
    private SKSurface surface;
    private int neededAgain, x, y, rowHeight;
    private bool isChanged;

    public GlyphAtlas(int width = 1024, int height = 1024) => (Texture, surface) = Blank(width, height);

    public Texture Texture { get; private set; }

    /// <summary>Rises with every new texture.</summary>
    public int Version { get; private set; }

    /// <param name="pixels">The letter's size.</param>
    /// <param name="shift">How many quarters of a pixel it stands right of a whole one.</param>
    public GlyphSpot Get(FontFace face, ushort glyph, float pixels, int shift)
    {
        Key key = new(face, glyph, (short)MathF.Round(pixels * 4), (byte)shift);
        if (spots.TryGetValue(key, out GlyphSpot spot)) return spot;
        spot = former.TryGetValue(key, out GlyphSpot old) ? Copy(old, formerTexture!) : Draw(key);
        return spots[key] = spot;
    }

    /// <summary>Tells the texture's user about new glyphs.</summary>
    public void Apply()
    {
        if (!isChanged) return;
        isChanged = false;
        Texture.Apply();
    }

    public void Dispose()
    {
        surface.Dispose();
        paint.Dispose();
    }

    private GlyphSpot Draw(Key key)
    {
        using SKFont font = key.Face.Sized(key.QuarterPixels / 4f);
        ReadOnlySpan<ushort> glyph = [key.Glyph];
        Span<SKRect> bounds = stackalloc SKRect[1];
        font.GetGlyphWidths(glyph, default, bounds, paint);
        if (bounds[0].IsEmpty) return default;

        float shift = key.Shift / 4f;
        int left = (int)MathF.Floor(bounds[0].Left + shift) - Margin, top = (int)MathF.Floor(bounds[0].Top) - Margin;
        int width = Math.Min((int)MathF.Ceiling(bounds[0].Right + shift) + Margin - left, Texture.Width);
        int height = Math.Min((int)MathF.Ceiling(bounds[0].Bottom) + Margin - top, Texture.Height);
        (int column, int row) = Place(width, height);

        using SKTextBlob? text = SKTextBlob.Create(MemoryMarshal.AsBytes(glyph), SKTextEncoding.GlyphId, font);
        surface.Canvas.DrawText(text, column - left + shift, row - top, paint);
        Whiten(column, row, width, height);
        isChanged = true;
        return new((short)column, (short)row, (short)width, (short)height, (short)left, (short)top);
    }

    private void Whiten(int column, int row, int width, int height)
    {
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(Texture.Pixels);
        for (int line = row; line < row + height; line++)
            foreach (ref uint pixel in pixels.Slice(line * Texture.Width + column, width)) pixel = (pixel >> 24) * 0x01010101;
    }

    /// <summary>Takes a glyph over from the texture before this one.</summary>
    private GlyphSpot Copy(GlyphSpot old, Texture from)
    {
        if (old.Width == 0) return old;
        (int column, int row) = Place(old.Width, old.Height);
        Span<uint> source = MemoryMarshal.Cast<byte, uint>(from.Pixels), target = MemoryMarshal.Cast<byte, uint>(Texture.Pixels);
        for (int line = 0; line < old.Height; line++)
            source.Slice((old.Y + line) * from.Width + old.X, old.Width).CopyTo(target[((row + line) * Texture.Width + column)..]);
        isChanged = true;
        neededAgain++;
        return old with { X = (short)column, Y = (short)row };
    }

    private (int Column, int Row) Place(int width, int height)
    {
        if (x + width > Texture.Width) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (y + height > Texture.Height) StartAfresh();
        (int, int) place = (x, y);
        x += width;
        rowHeight = Math.Max(rowHeight, height);
        return place;
    }

    private void StartAfresh()
    {
        int width = Texture.Width, height = Texture.Height;
        if (neededAgain > spots.Count / 2 && height < LargestSide)
        {
            if (height < width) height *= 2;
            else width *= 2;
        }
        (former, formerTexture, spots) = (spots, Texture, []);
        (x, y, rowHeight, neededAgain) = (0, 0, 0, 0);
        surface.Dispose();
        (Texture, surface) = Blank(width, height);
        Version++;
    }

    /// <summary>Skia draws straight into the texture's pixels.</summary>
    private static (Texture, SKSurface) Blank(int width, int height)
    {
        byte[] pixels = GC.AllocateArray<byte>(width * height * 4, pinned: true);
        SKImageInfo info = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        SKSurface surface = SKSurface.Create(info, Marshal.UnsafeAddrOfPinnedArrayElement(pixels, 0), info.RowBytes);
        return (new Texture(width, height, pixels) { Name = "Glyphs", HasMipmaps = false }, surface);
    }
}
