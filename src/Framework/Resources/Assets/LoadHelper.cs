using Engine.Audio;
using Engine.Rendering;

namespace GameFramework;

/// <summary>
/// Loads assets by their short names. The forms with a callback hand out a number for the load first, which comes back with
/// the result.
/// </summary>
public static class LoadHelper
{
    private static readonly PerGame<int> loadId = new();

    private static AssetbundleModule Module => GameFrameEntry.GetModule<AssetbundleModule>();

    public static Task<Texture?> LoadTexture(string assetBundleName) =>
        Module.LoadAsset<Texture>(TexturePath(assetBundleName), BundleNames.Last(assetBundleName));

    public static void LoadTexture(string assetBundleName, Action<int, Texture?>? CallBack, Action<int>? LoadTakId = null) =>
        Module.SynLoadAsset(TexturePath(assetBundleName), BundleNames.Last(assetBundleName), Numbered(CallBack, LoadTakId));

    /// <summary>A whole picture as a sprite; made once.</summary>
    public static Task<Sprite?> LoadSprite(string assetBundleName) =>
        LoadSprite(assetBundleName, TexturePath(assetBundleName), BundleNames.Last(assetBundleName));

    /// <summary>As <see cref="LoadSprite(string)"/>, for a picture of any folder.</summary>
    /// <param name="assetBundleName">Its whole path with its ending.</param>
    public static Task<Sprite?> LoadSpriteForAll(string assetBundleName)
    {
        string name = BundleNames.Last(assetBundleName);
        int ending = name.LastIndexOf('.');
        if (ending >= 0) return LoadSprite(assetBundleName, assetBundleName, name[..ending]);
        CLog.Error($"The picture '{assetBundleName}' needs its ending, such as .png.");
        return Task.FromResult<Sprite?>(null);
    }

    /// <summary>A new object from a template.</summary>
    public static Task<SceneObject?> LoadPrefab(string PrefabsName) => Module.LoadPrefab(PrefabPath(PrefabsName));

    public static void LoadPrefab(string PrefabsName, Action<int, SceneObject?>? CallBack, Action<int>? LoadTakId = null) =>
        Module.SynLoadPrefab(PrefabPath(PrefabsName), Numbered(CallBack, LoadTakId));

    /// <inheritdoc cref="LoadPrefab(string)"/>
    public static Task<SceneObject?> LoadModelPrefab(string PrefabsName) => Module.LoadPrefab(ModelPath(PrefabsName));

    public static void LoadModelPrefab(string PrefabsName, Action<int, SceneObject?>? CallBack, Action<int>? LoadTakId = null) =>
        Module.SynLoadPrefab(ModelPath(PrefabsName), Numbered(CallBack, LoadTakId));

    /// <param name="assetBundleName">The whole path with its ending.</param>
    public static Task<AudioClip?> LoadSound(string assetBundleName) => LoadAsset<AudioClip>(assetBundleName);

    /// <param name="assetBundleName">The whole path with its ending.</param>
    /// <param name="assetName">By default the last part of the path, up to its first dot.</param>
    public static Task<T?> LoadAsset<T>(string assetBundleName, string assetName = "") where T : Thing =>
        Module.LoadAsset<T>(assetBundleName, AssetName(assetBundleName, assetName));

    /// <inheritdoc cref="LoadAsset{T}(string, string)"/>
    public static void LoadAsset<T>(string assetBundleName, Action<int, T?>? CallBack, Action<int>? LoadTakId = null, string assetName = "") where T : Thing =>
        Module.SynLoadAsset(assetBundleName, AssetName(assetBundleName, assetName), Numbered(CallBack, LoadTakId));

    /// <inheritdoc cref="AssetbundleModule.LoadScene"/>
    public static Task LoadScene(string sceneName, bool isAdditive = false, Action<float>? cbProgress = null) =>
        Module.LoadScene(sceneName, isAdditive, cbProgress);

    /// <inheritdoc cref="AssetbundleModule.SynLoadScene"/>
    public static void LoadScene(string sceneName, Action<int>? CallBack, Action<int>? LoadTakId = null, bool isAdditive = false, Action<float>? cbProgress = null)
    {
        Action<string> done = Numbered<string>((id, _) => CallBack?.Invoke(id), LoadTakId);
        Module.SynLoadScene(sceneName, isAdditive, done, cbProgress);
    }

    /// <summary>A sprite of an atlas as a picture of its own; made once.</summary>
    public static async Task<Texture?> LoadTexture2DForAtlas(string uiAtlas, string spriteName)
    {
        string key = $"{uiAtlas}/{spriteName}";
        if (Module.GetTexture2D(key) is { } known) return known;
        if (await Module.LoadSpriteAtlas(uiAtlas) is not { } atlas) return null;
        if (atlas.Find(spriteName) is not { } sprite)
        {
            CLog.Error($"The atlas {uiAtlas} has no sprite {spriteName}.");
            return null;
        }
        Texture texture = AtlasPictures.Cut(sprite);
        Module.AddGetTexture2D(key, texture);
        return texture;
    }

    private static async Task<Sprite?> LoadSprite(string key, string bundleName, string assetName)
    {
        if (Module.GetSprite(key) is { } known) return known;
        if (await Module.LoadAsset<Texture>(bundleName, assetName) is not { } texture) return null;
        var sprite = new Sprite(texture) { Pivot = Vector2.Zero, Name = texture.Name };
        Module.AddSprite(key, sprite);
        return sprite;
    }

    /// <summary>Gives a load its number, tells it, and has it come back with the result.</summary>
    private static Action<T> Numbered<T>(Action<int, T>? callBack, Action<int>? loadTakId)
    {
        int id = NextLoadId();
        loadTakId?.Invoke(id);
        return result => callBack?.Invoke(id, result);
    }

    private static int NextLoadId()
    {
        ref int id = ref loadId.Value;
        id = id == int.MaxValue - 1 ? 0 : id + 1;
        return id;
    }

    private static string TexturePath(string name) => $"Textures/{name}.png";

    private static string PrefabPath(string name) => "Prefabs/" + name;

    private static string ModelPath(string name) => "Model/" + name;

    private static string AssetName(string path, string name) => string.IsNullOrEmpty(name) ? BundleNames.Last(path).Split('.')[0] : name;
}
