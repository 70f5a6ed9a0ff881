using Engine.Rendering;

namespace GameFramework;

/// <summary>Loads assets through the <see cref="ResourcesModule"/> by their short names. Each answer is called back with the arguments given.</summary>
public static class ResLoadHelper
{
    private static ResourcesModule Module => GameFrameEntry.GetModule<ResourcesModule>();

    private static bool IsOldResActive
    {
        get
        {
            if (AppSetting.UseNewRes) CLog.Error("当前使用的是新资源加载，请使用NewResLoadHelper");
            return !AppSetting.UseNewRes;
        }
    }

    /// <returns>Null when the other way of loading is switched on, as with all operations here.</returns>
    /// <inheritdoc cref="ResourcesModule.LoadAsset"/>
    public static ResLoader? LoadAsset(string path, ResourcesModule.LoadAssetCompleteHandler? callback, params object[] args) =>
        IsOldResActive ? Module.LoadAsset(path, callback, args) : null;

    /// <inheritdoc cref="ResourcesModule.LoadAssetNoExtName"/>
    public static void LoadAssetNoExtName(string path, ResourcesModule.LoadAssetCompleteHandler? callback, params object[] args)
    {
        if (IsOldResActive) Module.LoadAssetNoExtName(path, callback, args);
    }

    /// <inheritdoc cref="ResourcesModule.LoadAssetNow"/>
    public static void LoadAssetNow(string path, ResourcesModule.LoadAssetCompleteHandler? callback, params object[] args)
    {
        if (IsOldResActive) Module.LoadAssetNow(path, callback, args);
    }

    public static void LoadPrefab(string name, ResourcesModule.LoadAssetCompleteHandler? callback, params object[] args) =>
        LoadPrefabOri("Prefabs/" + name, callback, args);

    /// <inheritdoc cref="ResourcesModule.LoadPrefab"/>
    public static void LoadPrefabOri(string path, ResourcesModule.LoadAssetCompleteHandler? callback, params object[] args)
    {
        if (IsOldResActive) Module.LoadPrefab(path, callback, args);
    }

    public static void LoadModelPrefab(string name, ResourcesModule.LoadAssetCompleteHandler? callback, params object[] args) =>
        LoadPrefabOri("Model/" + name, callback, args);

    /// <param name="name">With its ending.</param>
    public static void LoadTexture(string name, ResourcesModule.LoadAssetCompleteHandler? callback, params object[] args) =>
        LoadAsset("Textures/" + name, callback, args);

    public static void LoadMaterial(string name, ResourcesModule.LoadAssetCompleteHandler? callback, params object[] args) =>
        LoadAsset(BundleNames.MaterialPath(name), callback, args);

    /// <inheritdoc cref="ResourcesModule.LoadScene"/>
    public static void LoadScene(
        string path, ResourcesModule.LoadAssetCompleteHandler? callback, bool additive = false, ResourcesModule.LoadProgressHandler? progress = null)
    {
        if (IsOldResActive) Module.LoadScene(path, callback, additive, progress);
    }

    public static void LoadSpriteAtlas(string name, Action<SpriteAtlas?>? callback)
    {
        if (IsOldResActive) GameFrameEntry.GetModule<AssetbundleModule>().SynLoadSpriteAtlas(name, callback);
    }

    public static Task<SpriteAtlas?> LoadSpriteAtlasAsync(string name) =>
        IsOldResActive ? GameFrameEntry.GetModule<AssetbundleModule>().LoadSpriteAtlas(name) : Task.FromResult<SpriteAtlas?>(null);
}
