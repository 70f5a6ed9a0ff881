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
    private Texture? original;
    private int version = -1;
    private bool isHalf;

    /// <summary>Makes it the one that is drawn with, as the original is now.</summary>
    /// <param name="halfServes">Whether the picture at half its size is fine enough.</param>
    /// <returns>How many bytes were decoded for it and are of no more use.</returns>
    public long Show(Texture texture, bool halfServes)
    {
        gl.BindTexture(TextureTarget.Texture2D, id);
        if (version == texture.Version && (!isHalf || halfServes)) return 0;
        Upload(texture, halfServes && texture.CanBeHalved);
        version = texture.Version;
        original = texture;
        texture.CopySize = texture.Width * texture.Height * (isHalf ? 1L : 4L);
        return isHalf || texture.LetGo() ? texture.CopySize : 0;
    }

    public void Dispose()
    {
        gl.DeleteTexture(id);
        if (original != null) original.CopySize = 0;
    }

    private unsafe void Upload(Texture texture, bool asHalf)
    {
        bool isNew = version < 0 || isHalf != asHalf;
        isHalf = asHalf;
        uint shrink = asHalf ? 2u : 1u, width = (uint)texture.Width / shrink, height = (uint)texture.Height / shrink;
        fixed (byte* pixels = asHalf ? texture.DecodeHalf() : texture.Pixels)
            if (isNew) gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, width, height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
            else gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, width, height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        if (texture.HasMipmaps) gl.GenerateMipmap(TextureTarget.Texture2D);
        if (!isNew) return;
        GLEnum wrap = texture.Wrap == TextureWrap.Repeat ? GLEnum.Repeat : GLEnum.ClampToEdge;
        Set(TextureParameterName.TextureMinFilter, texture.HasMipmaps ? GLEnum.LinearMipmapNearest : GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, FinerSize);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }
}
