using Engine.Assets;

namespace GameFramework;

/// <summary>Loads an asset from a bundle.</summary>
public class BundleAssetLoadOperation(string assetName, Type type) : BundleOperation
{
    private AssetLoad? load;

    /// <summary>Null until it is done, when there is no such asset, and when it is of another type.</summary>
    public T? GetAsset<T>() where T : Thing => (load?.Asset as T).OrNull();

    protected override void Begin(LoadedBundle bundle) => load = bundle.AssetBundle!.LoadLater(assetName, type);

    protected override bool Continue()
    {
        Progress = load!.Progress;
        return load.IsDone;
    }
}
