using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Packer.Pictures;

/// <summary>A picture in pixels: four bytes each, red first, colours multiplied by their alpha, the upper row first.</summary>
internal sealed record Drawing(SvgFrame Frame, int Width, int Height, byte[] Pixels)
{
    /// <summary>Draws an SVG, as large as its viewBox, with so many pixels for each unit.</summary>
    /// <exception cref="XmlException">It is not well formed.</exception>
    /// <exception cref="FormatException">It cannot be drawn.</exception>
    public static Drawing Render(string svg, float scale)
    {
        SvgFrame frame = SvgFrame.Read(svg);
        using var document = new SKSvg();
        SKPicture picture = document.FromSvg(svg) ?? throw new FormatException("nothing in it can be drawn");
        (int width, int height) = ((int)MathF.Ceiling(frame.Size.X * scale), (int)MathF.Ceiling(frame.Size.Y * scale));
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(scale);
            canvas.Translate(-picture.CullRect.Left, -picture.CullRect.Top);
            canvas.DrawPicture(picture);
        }
        return new(frame, width, height, bitmap.GetPixelSpan().ToArray());
    }

    public byte[] Save()
    {
        using var saved = new MemoryStream();
        using var writer = new BinaryWriter(saved);
        writer.Write(MemoryMarshal.AsBytes([Frame]));
        writer.Write(Width);
        writer.Write(Height);
        using (var deflated = new ZLibStream(saved, CompressionLevel.Fastest)) deflated.Write(Pixels);
        return saved.ToArray();
    }

    public static Drawing Load(byte[] saved)
    {
        using var reader = new BinaryReader(new MemoryStream(saved));
        SvgFrame frame = MemoryMarshal.Read<SvgFrame>(reader.ReadBytes(Marshal.SizeOf<SvgFrame>()));
        (int width, int height) = (reader.ReadInt32(), reader.ReadInt32());
        byte[] pixels = new byte[width * height * 4];
        using var deflated = new ZLibStream(reader.BaseStream, CompressionMode.Decompress);
        deflated.ReadExactly(pixels);
        return new(frame, width, height, pixels);
    }
}
