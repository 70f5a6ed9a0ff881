using System.Globalization;
using System.Text;
using Engine.Rendering;

namespace Engine.Assets;

/// <summary>
/// The list of an atlas's sprites, beside its picture: a line each with the name and, with blanks between them, the place in
/// the picture, the size, the pivot and the border.
/// </summary>
internal static class AtlasFile
{
    public static string Write(IEnumerable<Sprite> sprites)
    {
        var text = new StringBuilder();
        foreach (Sprite sprite in sprites)
        {
            float[] numbers =
            [
                sprite.Pixels.X, sprite.Pixels.Y, sprite.Pixels.Width, sprite.Pixels.Height, sprite.Size.X, sprite.Size.Y,
                sprite.Pivot.X, sprite.Pivot.Y, sprite.Border.X, sprite.Border.Y, sprite.Border.Z, sprite.Border.W, sprite.UnitsPerWorldUnit,
            ];
            text.Append(sprite.Name);
            foreach (float number in numbers) text.Append(' ').Append(number.ToString(CultureInfo.InvariantCulture));
            text.Append('\n');
        }
        return text.ToString();
    }

    public static SpriteAtlas Read(AssetFile file)
    {
        Texture texture = PictureFile.Read(file.Beside("picture"));
        texture.Name = file.Name;
        List<Sprite> sprites = [];
        foreach (string line in file.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split(' ');
            float[] n = Array.ConvertAll(parts[^13..], static part => float.Parse(part, CultureInfo.InvariantCulture));
            sprites.Add(new(texture, new(n[0], n[1], n[2], n[3]))
            {
                Name = string.Join(' ', parts[..^13]), Size = new(n[4], n[5]), Pivot = new(n[6], n[7]),
                Border = new(n[8], n[9], n[10], n[11]), UnitsPerWorldUnit = n[12],
            });
        }
        return new(sprites);
    }
}
