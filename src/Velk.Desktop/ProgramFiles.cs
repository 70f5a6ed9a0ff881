using Engine.Desktop.Drawing;
using Engine.Rendering;
using SkiaSharp;

namespace Velk.Desktop;

/// <summary>Files that lie in the program itself: what the window shows before and beside the game, and the demo table.</summary>
internal static class ProgramFiles
{
    public static Texture Icon => Picture("icon.png");

    public static Backdrop Backdrop
    {
        get
        {
            Texture tile = Picture("backdrop-tile.png");
            tile.Wrap = TextureWrap.Repeat;
            return new(tile, Picture("backdrop-night.png"), Picture("backdrop-side.png"));
        }
    }

    public static Texture Picture(string file)
    {
        using Stream stream = Open(file);
        using SKBitmap picture = SKBitmap.Decode(stream) ?? throw new InvalidDataException($"The picture {file} cannot be read.");
        using SKBitmap pixels = picture.Copy(SKColorType.Rgba8888);
        return new(pixels.Width, pixels.Height, pixels.GetPixelSpan().ToArray()) { Name = file };
    }

    public static Stream Open(string file) =>
        typeof(ProgramFiles).Assembly.GetManifestResourceStream(file) ?? throw new FileNotFoundException($"The program misses its {file}.");
}
