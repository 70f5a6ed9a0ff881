namespace GameFramework;

/// <summary>Reads a bundle that <see cref="FileStreamEncryption"/> shipped, and deciphers each piece as it comes.</summary>
public sealed class BundleStream(string path, FileMode mode, FileAccess access, FileShare share) : Stream
{
    private static readonly PerGame<byte> key = new(static () => 0x5B);

    private readonly FileStream file = new(path, mode, access, share);

    public BundleStream(string path, FileMode mode) : this(path, mode, FileAccess.Read, FileShare.Read) { }

    /// <summary>Every byte is mixed with this one. Who ships bundles and who reads them must set the same.</summary>
    public static ref byte KEY => ref key.Value;

    public override bool CanRead => file.CanRead;

    public override bool CanSeek => file.CanSeek;

    public override bool CanWrite => false;

    public override long Length => file.Length;

    public override long Position { get => file.Position; set => file.Position = value; }

    public override int Read(byte[] buffer, int offset, int count)
    {
        int read = file.Read(buffer, offset, count);
        Mix(buffer.AsSpan(offset, read));
        return read;
    }

    public override long Seek(long offset, SeekOrigin origin) => file.Seek(offset, origin);

    public override void Flush() { }

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    /// <summary>Enciphers plain bytes, and deciphers enciphered ones.</summary>
    internal static void Mix(Span<byte> bytes)
    {
        byte with = KEY;
        foreach (ref byte one in bytes) one ^= with;
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing) file.Dispose();
        base.Dispose(disposing);
    }
}
