using System.Numerics;

namespace Engine.Desktop;

/// <summary>A rectangle of whole pixels; (X, Y) is its lower left corner.</summary>
internal readonly record struct PixelRect(int X, int Y, int Width, int Height);

/// <summary>
/// Where a window shows the phone's screen, and how large that screen is: 1080 units wide and, as the window's shape asks,
/// between 1920 and 2400 tall. It stands in the middle and touches the window's edges in one direction at least.
/// </summary>
internal readonly record struct PhonePlace(PixelRect Pixels, Vector2 ScreenSize)
{
    private const float Width = 1080, Lowest = 1920, Tallest = 2400;

    public float PixelsPerUnit => Pixels.Width / ScreenSize.X;

    public static PhonePlace In(int width, int height)
    {
        (width, height) = (Math.Max(width, 1), Math.Max(height, 1));
        float shape = Math.Clamp((float)height / width, Lowest / Width, Tallest / Width);
        int phoneWidth = Math.Clamp((int)MathF.Round(height / shape), 1, width);
        int phoneHeight = Math.Clamp((int)MathF.Round(phoneWidth * shape), 1, height);
        var pixels = new PixelRect((width - phoneWidth) / 2, (height - phoneHeight) / 2, phoneWidth, phoneHeight);
        return new(pixels, new(Width, Math.Clamp(Width * phoneHeight / phoneWidth, Lowest, Tallest)));
    }

    /// <param name="x">From the window's left edge, in pixels.</param>
    /// <param name="y">From its upper edge.</param>
    /// <param name="windowHeight">In pixels.</param>
    public Vector2 ToScreen(float x, float y, int windowHeight) =>
        new Vector2(x - Pixels.X, windowHeight - y - Pixels.Y) / new Vector2(Pixels.Width, Pixels.Height) * ScreenSize;
}
