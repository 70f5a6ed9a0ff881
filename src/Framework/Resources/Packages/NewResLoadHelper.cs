using Engine.Rendering;

namespace GameFramework;

/// <summary>Loads assets through the <see cref="YOResourcesModule"/> by their short names. While that is off, loads are refused and give null.</summary>
public static class NewResLoadHelper
{
    private static YOResourcesModule Module => GameFrameEntry.GetModule<YOResourcesModule>();

    private static bool IsNewResActive
    {
        get
        {
            if (!AppSetting.UseNewRes) CLog.Error("当前使用的是旧资源加载，请使用ResLoadHelper");
            return AppSetting.UseNewRes;
        }
    }

    /// <inheritdoc cref="YOResourcesModule.LoadAsset"/>
    public static AssetHandle? LoadAsset(string location, Action<AssetHandle>? callback, params object[] args) =>
        IsNewResActive ? Module.LoadAsset(location, callback, args) : null;

    public static AssetHandle? LoadMaterial(string name, Action<AssetHandle>? callback, params object[] args) =>
        LoadAsset(BundleNames.MaterialPath(name), callback, args);

    /// <param name="name">With its ending.</param>
    public static void LoadTexture(string name, Action<AssetHandle>? callback, params object[] args) => LoadAsset("Textures/" + name, callback, args);

    /// <inheritdoc cref="YOResourcesModule.LoadPrefab"/>
    public static AssetHandle? LoadPrefabOri(string name, Action<AssetHandle>? callback, params object[] args) =>
        IsNewResActive ? Module.LoadPrefab(name, callback, args) : null;

    public static AssetHandle? LoadPrefab(string name, Action<AssetHandle>? callback, params object[] args) => LoadPrefabOri("Prefabs/" + name, callback, args);

    public static AssetHandle? LoadSpriteAtlas(string name, Action<SpriteAtlas?>? callBack) =>
        IsNewResActive ? Module.LoadSpriteAtlas(name, handle => callBack?.Invoke(handle.AssetObject as SpriteAtlas)) : null;

    public static async Task<AssetHandle?> LoadSpriteAtlasAsync(string uiAtlasName) => IsNewResActive ? await Module.LoadSpriteAtlasAsync(uiAtlasName) : null;

    /// <param name="location">Without its ending.</param>
    public static Task<AssetHandle?> LoadTextureAsync(string location) => LoadAssetAsync<Texture>($"Textures/{location}.png");

    public static async Task<AssetHandle?> LoadAssetAsync<T>(string location) where T : Thing => IsNewResActive ? await Module.LoadAssetAsync<T>(location) : null;

    /// <inheritdoc cref="YOResourcesModule.LoadAssetSync"/>
    public static AssetHandle LoadAssetSync<T>(string location) where T : Thing => Module.LoadAssetSync<T>(location);

    /// <inheritdoc cref="YOResourcesModule.LoadAllAssets"/>
    public static AllAssetsHandle? LoadAllAssets(string location, Action<AllAssetsHandle>? callback) => IsNewResActive ? Module.LoadAllAssets(location, callback) : null;

    /// <inheritdoc cref="YOResourcesModule.LoadScene"/>
    public static SceneHandle? LoadScene(string sceneName, Action<SceneHandle>? callback, int mode = 0, YOResourcesModule.LoadProgressHandler? progress = null) =>
        IsNewResActive ? Module.LoadScene(sceneName, callback, mode, progress) : null;

    public static void UnloadUnusedAssets() => Module.UnloadUnusedAssets();
}
