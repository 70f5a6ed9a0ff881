using GameFramework;

namespace Velk.Tests.Framework;

public sealed class BundleEncryptionTests : GameTest
{
    private static readonly byte[] Content = [.. Enumerable.Range(0, 3000).Select(static i => (byte)(i * 7))];

    private readonly string file = Path.GetTempFileName();

    public override void Dispose()
    {
        File.Delete(file);
        base.Dispose();
    }

    [Theory]
    [InlineData("ui/main", BundleLoadMethod.FromFileOffset)]
    [InlineData("my/data_config.x", BundleLoadMethod.FromMemory)]
    [InlineData("data_level_1", BundleLoadMethod.FromMemory)]
    [InlineData("Data_Level", BundleLoadMethod.FromFileOffset)]
    public void Levels_and_tables_are_enciphered_and_the_rest_begins_later(string name, BundleLoadMethod method)
    {
        ShippedBundle shipped = Ship(new ORVEncryption(), name);
        Assert.Equal(method, shipped.Method);
        Assert.Equal(Content, method == BundleLoadMethod.FromMemory ? LocalFileCipher.DecryptFileBytes(file) : shipped.Data[name.Length..]);
        if (method == BundleLoadMethod.FromFileOffset) Assert.All(shipped.Data[..name.Length], static one => Assert.Equal(0, one));
    }

    [Fact]
    public async Task A_stream_gives_the_bundle_back_however_it_is_read()
    {
        BundleStream.KEY = 0x21;
        ShippedBundle shipped = Ship(new FileStreamEncryption(), "ui/main");
        Assert.Equal(BundleLoadMethod.FromStream, shipped.Method);
        Assert.Equal(Content[1] ^ 0x21, shipped.Data[1]);

        using var stream = new BundleStream(file, FileMode.Open, FileAccess.Read, FileShare.Read);
        var all = new MemoryStream();
        stream.CopyTo(all);
        Assert.Equal(Content, all.ToArray());
        stream.Position = 1;
        Assert.Equal(Content[1], stream.ReadByte());
        byte[] piece = new byte[4];
        Assert.Equal(4, stream.Read(piece.AsSpan()));
        Assert.Equal(Content[2..6], piece);
        Assert.Equal(4, await stream.ReadAsync(piece, TestContext.Current.CancellationToken));
        Assert.Equal(Content[6..10], piece);

        stream.Position = Content.Length - 1;
        piece = [9, 9, 9, 9];
        Assert.Equal(1, stream.Read(piece, 1, 3));
        Assert.Equal([9, Content[^1], 9, 9], piece);
        Assert.Equal(0, stream.Read(piece, 0, 4));
    }

    [Fact]
    public void A_missing_bundle_fails() =>
        Assert.All((IBundleEncryption[])[new FileStreamEncryption(), new MemoryEncryption(), new ORVEncryption()],
            one => Assert.Throws<FileNotFoundException>(() => one.Encrypt(new("ui/main", file + ".none"))));

    /// <summary>Puts what is shipped where the bundle was.</summary>
    private ShippedBundle Ship(IBundleEncryption encryption, string name)
    {
        File.WriteAllBytes(file, Content);
        ShippedBundle shipped = encryption.Encrypt(new(name, file));
        File.WriteAllBytes(file, shipped.Data);
        return shipped;
    }
}
