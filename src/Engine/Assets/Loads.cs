namespace Engine.Assets;

/// <summary>An asset on its way.</summary>
public sealed class AssetLoad : Operation
{
    /// <summary>Null until it is done, and when there is no such asset.</summary>
    public Thing? Asset { get; private set; }

    internal void End(Thing? asset)
    {
        Asset = asset;
        Finish();
    }
}

/// <summary>A bundle on its way.</summary>
public sealed class BundleLoad : Operation
{
    /// <summary>Null until it is done, and when there is no such bundle.</summary>
    public Bundle? Bundle { get; private set; }

    private bool isAbandoned;

    /// <summary>Nobody wants the bundle any more: it is closed with its assets, now or as soon as it is open.</summary>
    public void Abandon()
    {
        isAbandoned = true;
        Bundle?.Unload(withAssets: true);
    }

    internal void Report(float progress) => Progress = progress;

    internal void End(Bundle? bundle)
    {
        Bundle = bundle;
        if (isAbandoned) Abandon();
        Finish();
    }
}
