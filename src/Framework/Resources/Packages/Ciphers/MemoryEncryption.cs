namespace GameFramework;

/// <summary>Ships bundles that are enciphered as a whole.</summary>
public sealed class MemoryEncryption : IBundleEncryption
{
    public ShippedBundle Encrypt(BuiltBundle bundle) => new(BundleLoadMethod.FromMemory, LocalFileCipher.EncryptFileBytes(bundle.Path));
}
