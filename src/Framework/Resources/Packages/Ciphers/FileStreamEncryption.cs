namespace GameFramework;

/// <summary>Ships bundles that are read piece by piece: quick, and never whole in memory.</summary>
public sealed class FileStreamEncryption : IBundleEncryption
{
    public ShippedBundle Encrypt(BuiltBundle bundle)
    {
        byte[] content = File.ReadAllBytes(bundle.Path);
        BundleStream.Mix(content);
        return new(BundleLoadMethod.FromStream, content);
    }
}
