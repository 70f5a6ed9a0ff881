namespace GameFramework;

/// <summary>Loads from asset packages. There are none yet, so every load ends empty.</summary>
public sealed class YOResourcesModule : GameFrameModule
{
    public AssetHandle LoadAsset(string location, Action<AssetHandle>? callback, params object[] args)
    {
        var handle = new AssetHandle { Args = args };
        callback?.Invoke(handle);
        return handle;
    }

    public AssetHandle LoadPrefab(string name, Action<AssetHandle>? callback, params object[] args) =>
        LoadAsset(name + BundleNames.TemplateEnding, callback, args);

    public Task<AssetHandle> LoadAssetAsync<T>(string location) where T : Thing => Task.FromResult(new AssetHandle());

    public Task<AssetHandle> LoadPrefabAsync(string assetBundleName, string? assetName = null) => Task.FromResult(new AssetHandle());

    public AssetHandle LoadAssetSync<T>(string location) where T : Thing => new();

    /// <summary>A picture of which the caller makes a sprite.</summary>
    public Task<AssetHandle> GetSpriteByTexture(string assetBundleName) => Task.FromResult(new AssetHandle());

    /// <summary>The file that holds an asset.</summary>
    public string GetBundleName(string location) => "";

    public void UnloadUnusedAssets() { }

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse) { }

    public override void OnShutdown() => isInit = false;
}
