namespace GameFramework;

/// <summary>All assets of one bundle of a package.</summary>
public sealed class AllAssetsHandle : PackageLoad
{
    public IReadOnlyList<Thing> AllAssetObjects { get; internal set; } = [];
}
