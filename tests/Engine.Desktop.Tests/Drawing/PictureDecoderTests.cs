using Engine.Rendering;
using SkiaSharp;

namespace Engine.Desktop.Tests.Drawing;

public sealed class PictureDecoderTests
{
    [Fact]
    public void A_picture_is_read_and_a_damaged_one_is_none()
    {
        using var drawn = new SKBitmap(3, 2);
        drawn.Erase(new SKColor(200, 100, 0, 128));
        byte[] file = drawn.Encode(SKEncodedImageFormat.Png, 100).ToArray();

        Texture read = PictureDecoder.Decode(file)!;
        Assert.Equal((3, 2), (read.Width, read.Height));
        Assert.Equal([100, 50, 0, 128], read.Pixels[..4].ToArray());
        Assert.Null(PictureDecoder.Decode(file[..40]));
        Assert.Null(PictureDecoder.Decode([1, 2, 3]));
    }
}
