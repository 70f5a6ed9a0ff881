using Engine.Rendering;
using SkiaSharp;

namespace Velk.Desktop.Demo;

/// <summary>The pictures of the demo table, which lie in the program itself.</summary>
internal static class DemoPictures
{
    /// <summary>Pixels of one unit of the world.</summary>
    public const float Scale = 144;

    public static Texture Texture(string file)
    {
        using Stream stream = Open(file);
        using SKBitmap picture = SKBitmap.Decode(stream) ?? throw new InvalidDataException($"The picture {file} cannot be read.");
        using SKBitmap pixels = picture.ColorType == SKColorType.Rgba8888 ? picture.Copy() : picture.Copy(SKColorType.Rgba8888);
        return new(pixels.Width, pixels.Height, pixels.GetPixelSpan().ToArray()) { Name = file };
    }

    /// <param name="x">Its pivot in pixels, from the upper left corner.</param>
    public static Sprite Sprite(string file, float x, float y)
    {
        Texture texture = Texture(file);
        return new(texture) { Pivot = new(x / texture.Width, 1 - y / texture.Height), UnitsPerWorldUnit = Scale };
    }

    public static Stream Open(string file) =>
        typeof(DemoPictures).Assembly.GetManifestResourceStream($"Demo.{file}") ?? throw new FileNotFoundException($"The program misses its {file}.");
}
