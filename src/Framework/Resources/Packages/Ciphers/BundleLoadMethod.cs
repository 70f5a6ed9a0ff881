namespace GameFramework;

/// <summary>How a shipped bundle is read.</summary>
public enum BundleLoadMethod
{
    /// <summary>As it is, after as many bytes as its name has characters.</summary>
    FromFileOffset,

    /// <summary>Whole, by <see cref="LocalFileCipher.DecryptFileBytes"/>.</summary>
    FromMemory,

    /// <summary>Piece by piece, through a <see cref="BundleStream"/>.</summary>
    FromStream,
}
