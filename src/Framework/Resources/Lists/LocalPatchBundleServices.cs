namespace GameFramework;

/// <summary>The bundles that lie in the game's content folder.</summary>
public sealed class LocalPatchBundleServices : ListedBundleServices
{
    protected override string Folder => AppSetting.ABStreamingAssetsPath;

    protected override (bool Bundles, bool Files) IsInApp => (true, true);

    /// <inheritdoc cref="PatchManifest(string?)"/>
    public void ReadStreamingPatchManifest(string text) => manifest = new(text);
}
