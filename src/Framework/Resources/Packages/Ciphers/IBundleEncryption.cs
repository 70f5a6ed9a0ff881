namespace GameFramework;

/// <summary>Turns a built bundle into the file that is shipped.</summary>
public interface IBundleEncryption
{
    /// <exception cref="IOException">The bundle cannot be read.</exception>
    ShippedBundle Encrypt(BuiltBundle bundle);
}
