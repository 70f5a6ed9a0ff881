using Engine.Rendering;

namespace GameFramework;

internal static class AtlasPictures
{
    /// <summary>A picture of its own that shows what the sprite shows.</summary>
    public static Texture Cut(Sprite sprite)
    {
        Texture source = sprite.Texture;
        (int x, int y) = ((int)sprite.Pixels.X, (int)sprite.Pixels.Y);
        (int width, int height) = ((int)sprite.Pixels.Width, (int)sprite.Pixels.Height);
        var cut = new Texture(width, height) { Name = sprite.Name };
        int top = source.Height - y - height; // sprites count from below, pixels from above
        for (int row = 0; row < height; row++)
            source.Pixels.Slice(((top + row) * source.Width + x) * 4, width * 4).CopyTo(cut.Pixels[(row * width * 4)..]);
        source.LetGo();
        cut.Apply();
        return cut;
    }
}
