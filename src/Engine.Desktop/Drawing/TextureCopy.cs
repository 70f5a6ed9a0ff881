using Engine.Rendering;
using Silk.NET.OpenGL;
using Texture = Engine.Rendering.Texture;

namespace Engine.Desktop.Drawing;

/// <summary>A texture on the graphics card.</summary>
internal sealed class TextureCopy(GL gl) : IDisposable
{
    /// <summary>
    /// Of two sizes of a picture the larger is drawn, until the smaller has a texel for each pixel. That is sharper than a mix
    /// of both, and takes a third less time where the processor does the drawing.
    /// </summary>
    private const float FinerSize = -0.45f;

    private readonly uint id = gl.GenTexture();
    private int version = -1;

    /// <summary>Makes it the one that is drawn with, as the original is now.</summary>
    public void Show(Texture texture)
    {
        gl.BindTexture(TextureTarget.Texture2D, id);
        if (version != texture.Version) Upload(texture);
        version = texture.Version;
    }

    public void Dispose() => gl.DeleteTexture(id);

    private unsafe void Upload(Texture texture)
    {
        (uint width, uint height) = ((uint)texture.Width, (uint)texture.Height);
        fixed (byte* pixels = texture.Pixels)
            if (version < 0) gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, width, height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
            else gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, width, height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        if (texture.HasMipmaps) gl.GenerateMipmap(TextureTarget.Texture2D);
        if (version >= 0) return;
        GLEnum wrap = texture.Wrap == TextureWrap.Repeat ? GLEnum.Repeat : GLEnum.ClampToEdge;
        Set(TextureParameterName.TextureMinFilter, texture.HasMipmaps ? GLEnum.LinearMipmapNearest : GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, FinerSize);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }
}
