namespace Engine.Rendering;

public enum TextureWrap { Clamp, Repeat }

/// <summary>
/// A picture in memory: four bytes a pixel, red first, colours multiplied by their alpha, the upper row first. Whoever
/// draws it keeps his own copy and renews it when <see cref="Version"/> changes.
/// </summary>
public sealed class Texture : Thing
{
    private byte[]? pixels;
    private readonly Func<byte[]>? load;

    public Texture(int width, int height, byte[]? pixels = null)
    {
        if (width <= 0 || height <= 0) throw new ArgumentException($"A picture cannot be {width} x {height} large.");
        if (pixels != null && pixels.Length != width * height * 4) throw new ArgumentException($"A picture of {width} x {height} has {width * height * 4} bytes, not {pixels.Length}.");
        (Width, Height, this.pixels) = (width, height, pixels ?? new byte[width * height * 4]);
    }

    /// <summary>A picture whose pixels are decoded when somebody first looks at them.</summary>
    public Texture(int width, int height, Func<byte[]> load) => (Width, Height, this.load) = (width, height, load);

    public int Width { get; }
    public int Height { get; }

    public override long MemorySize => Width * Height * 4L;

    /// <summary>May be written; call <see cref="Apply"/> then.</summary>
    public Span<byte> Pixels => pixels ??= load!();

    public int Version { get; private set; }

    public TextureWrap Wrap { get; set; }

    /// <summary>Whether smaller copies are kept, so that it stays calm when it is drawn much smaller than it is.</summary>
    public bool HasMipmaps { get; set; } = true;

    public void Apply() => Version++;
}
