using System.Buffers.Binary;
using System.Globalization;
using System.IO.Compression;
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Packer.Pictures;

/// <summary>A picture in pixels: four bytes each, red first, colours multiplied by their alpha, the upper row first.</summary>
internal sealed record Drawing(int Width, int Height, byte[] Pixels)
{
    /// <summary>Renders an SVG at so many pixels a unit. It is as large as its viewBox.</summary>
    public static Drawing Render(string svg, SvgFrame frame, float scale)
    {
        using var document = new SKSvg();
        SKPicture picture = document.FromSvg(svg) ?? throw new FormatException("nothing in it can be drawn");
        return Paint((int)MathF.Ceiling(frame.Size.X * scale), (int)MathF.Ceiling(frame.Size.Y * scale), canvas =>
        {
            canvas.Scale(scale);
            canvas.Translate(-picture.CullRect.Left, -picture.CullRect.Top);
            canvas.DrawPicture(picture);
        });
    }

    public static Drawing Paint(int width, int height, Action<SKCanvas> paint)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            paint(canvas);
        }
        return new(width, height, bitmap.GetPixelSpan().ToArray());
    }

    public byte[] Save()
    {
        using var saved = new MemoryStream();
        Span<byte> size = stackalloc byte[8];
        BinaryPrimitives.WriteInt32LittleEndian(size, Width);
        BinaryPrimitives.WriteInt32LittleEndian(size[4..], Height);
        saved.Write(size);
        using (var packed = new ZLibStream(saved, CompressionLevel.Fastest)) packed.Write(Pixels);
        return saved.ToArray();
    }

    public static Drawing Load(byte[] saved)
    {
        int width = BinaryPrimitives.ReadInt32LittleEndian(saved), height = BinaryPrimitives.ReadInt32LittleEndian(saved.AsSpan(4));
        byte[] pixels = new byte[width * height * 4];
        using var packed = new ZLibStream(new MemoryStream(saved, 8, saved.Length - 8), CompressionMode.Decompress);
        packed.ReadExactly(pixels);
        return new(width, height, pixels);
    }
}

/// <summary>An SVG's size in screen units, and where its anchor, the point (0, 0) of its viewBox, lies from the upper left.</summary>
internal readonly record struct SvgFrame(Vector2 Size, Vector2 Anchor)
{
    /// <exception cref="FormatException">It is no XML, or has no viewBox.</exception>
    public static SvgFrame Read(string svg)
    {
        using XmlReader reader = XmlReader.Create(new StringReader(svg));
        reader.MoveToContent();
        float[] box = [.. (reader.GetAttribute("viewBox") ?? throw new FormatException("the picture has no viewBox"))
            .Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
        if (box is not [_, _, > 0, > 0]) throw new FormatException("a viewBox has four numbers, the last two above 0");
        return new(new(box[2], box[3]), new(-box[0], -box[1]));
    }
}
