namespace GameFramework;

/// <summary>Enciphers levels and tables as a whole; all other bundles only begin later in their files.</summary>
public sealed class ORVEncryption : IBundleEncryption
{
    private static readonly MemoryEncryption whole = new();

    public ShippedBundle Encrypt(BuiltBundle bundle)
    {
        if (bundle.Name.Contains("data_level") || bundle.Name.Contains("data_config")) return whole.Encrypt(bundle);
        return new(BundleLoadMethod.FromFileOffset, [.. new byte[bundle.Name.Length], .. File.ReadAllBytes(bundle.Path)]);
    }
}
