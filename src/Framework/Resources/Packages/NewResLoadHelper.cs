namespace GameFramework;

/// <summary>Loads assets from asset packages by their short names.</summary>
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

    /// <returns>Null when the other way of loading is switched on.</returns>
    public static AssetHandle? LoadAsset(string location, Action<AssetHandle>? callback, params object[] args) =>
        IsNewResActive ? Module.LoadAsset(location, callback, args) : null;

    /// <inheritdoc cref="LoadAsset"/>
    public static async Task<AssetHandle?> LoadTextureAsync(string location) =>
        IsNewResActive ? await Module.LoadAssetAsync<Engine.Rendering.Texture>($"Textures/{location}.png") : null;
}
