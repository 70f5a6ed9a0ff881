namespace GameFramework;

/// <summary>Knows where the game's bundles lie.</summary>
public interface IBundleServices
{
    /// <summary>Whether the file's content may be trusted.</summary>
    bool CheckContentIntegrity(string name);

    /// <summary>Never null: an unknown bundle has no path.</summary>
    BundleAssetInfo GetAssetBundleInfo(string name);

    /// <inheritdoc cref="GetAssetBundleInfo"/>
    RawAssetInfo GetRawAssetInfo(string name);

    /// <summary>Whether the bundle lies on this machine.</summary>
    bool CheckHaveLocalAsset(string name);
}
