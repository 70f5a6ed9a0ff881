using Engine.Desktop;
using Engine.Desktop.Drawing;
using Engine.Rendering;

namespace Velk.Desktop;

/// <summary>Files that lie in the program itself: what the window shows before and beside the game.</summary>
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
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        Texture picture = PictureDecoder.Decode(bytes) ?? throw new InvalidDataException($"The picture {file} cannot be read.");
        picture.Name = file;
        return picture;
    }

    public static Stream Open(string file) =>
        typeof(ProgramFiles).Assembly.GetManifestResourceStream(file) ?? throw new FileNotFoundException($"The program misses its {file}.");
}
