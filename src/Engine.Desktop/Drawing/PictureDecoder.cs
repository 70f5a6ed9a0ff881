using Engine.Rendering;
using SkiaSharp;

namespace Engine.Desktop;

/// <summary>Reads pictures that did not come with the game: PNG, JPEG and what else Skia knows.</summary>
public static class PictureDecoder
{
    /// <returns>Null when it is no picture, or a damaged one.</returns>
    public static Texture? Decode(byte[] file)
    {
        using SKCodec? codec = SKCodec.Create(new SKMemoryStream(file));
        if (codec == null) return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        if (codec.GetPixels(info, bitmap.GetPixels()) != SKCodecResult.Success) return null;
        return new(info.Width, info.Height, bitmap.GetPixelSpan().ToArray());
    }
}
