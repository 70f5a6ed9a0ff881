using Velk.Sdk;

namespace GameFramework;

/// <summary>The bundles that the store delivered in a folder of its own.</summary>
public sealed class PatchManifestBundleServices : ListedBundleServices
{
    private readonly GPAssetPackType packType;

    /// <inheritdoc cref="PatchManifest(string?)"/>
    public PatchManifestBundleServices(string text, string packFolder, GPAssetPackType packType)
    {
        manifest = new(text);
        Folder = packFolder + "/";
        this.packType = packType;
    }

    protected override string Folder { get; }

    protected override (bool Bundles, bool Files) IsInApp => (packType == GPAssetPackType.InstallTime, false);

    public override bool CheckHaveLocalAsset(string name) => true;
}
