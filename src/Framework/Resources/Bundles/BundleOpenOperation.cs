namespace GameFramework;

/// <summary>Opens a bundle.</summary>
public sealed class BundleOpenOperation : BundleOperation
{
    private LoadedBundle? opened;

    protected override float WaitingProgress => Bundles[0].Progress;

    /// <summary>Null until it is done, and when it has failed.</summary>
    public LoadedBundle? GetAssetBundle() => opened;

    protected override void Begin(LoadedBundle bundle) => opened = bundle;

    protected override bool Continue() => true;
}
