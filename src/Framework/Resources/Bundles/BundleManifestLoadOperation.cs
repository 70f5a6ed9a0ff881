using Engine.Assets;

namespace GameFramework;

/// <summary>Loads the manifest, which says what each bundle needs, and hands it to the <see cref="BundleManager"/>.</summary>
public sealed class BundleManifestLoadOperation(string bundleName) : BundleAssetLoadOperation(bundleName, typeof(BundleManifest))
{
    protected override bool Continue()
    {
        if (!base.Continue()) return false;
        BundleManager.Manifest = GetAsset<BundleManifest>();
        if (BundleManager.Manifest == null) Log.Error($"{Bundles[0].Name} holds no manifest.");
        return true;
    }
}
