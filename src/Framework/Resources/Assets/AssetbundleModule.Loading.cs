using System.Collections;
using Engine.Rendering;
using Engine.Templates;

namespace GameFramework;

public sealed partial class AssetbundleModule
{
    /// <summary>Builds a new object from a template; the template is loaded once.</summary>
    /// <param name="assetBundleName">The template's path.</param>
    /// <param name="assetName">Its name in the bundle; by default the last part of the path.</param>
    public Task<SceneObject?> LoadPrefab(string assetBundleName, string assetName = "") =>
        AsTask<SceneObject?>(done => SynLoadPrefab(assetBundleName, done, assetName));

    /// <inheritdoc cref="LoadPrefab"/>
    public void SynLoadPrefab(string assetBundleName, Action<SceneObject?>? result, string assetName = "") => LoadCached<Template>(
        BundleNames.OfTemplate(assetBundleName), string.IsNullOrEmpty(assetName) ? BundleNames.Last(assetBundleName) : assetName,
        template => result?.Invoke(template?.BuildOrLog()));

    /// <summary>Loads an asset anew, also when it was loaded before.</summary>
    /// <param name="assetBundleName">The asset's path with its ending.</param>
    public Task<T?> LoadAsset<T>(string assetBundleName, string assetName) where T : Thing => LoadAssetAsync<T>(BundleNames.Of(assetBundleName), assetName);

    /// <summary>Loads an asset, once for everybody.</summary>
    /// <inheritdoc cref="LoadAsset{T}"/>
    public void SynLoadAsset<T>(string assetBundleName, string assetName, Action<T?>? result) where T : Thing =>
        LoadCached<T>(BundleNames.Of(assetBundleName), assetName, asset => result?.Invoke(asset));

    public Task<SpriteAtlas?> LoadSpriteAtlas(string name) => LoadAsset<SpriteAtlas>(BundleNames.AtlasPath(name), BundleNames.Last(name));

    public void SynLoadSpriteAtlas(string name, Action<SpriteAtlas?>? result) => SynLoadAsset(BundleNames.AtlasPath(name), BundleNames.Last(name), result);

    public Task<Material?> LoadMaterial(string name) => LoadAsset<Material>(BundleNames.MaterialPath(name), BundleNames.Last(name));

    public void SynLoadMaterial(string name, Action<Material?>? result) => SynLoadAsset(BundleNames.MaterialPath(name), BundleNames.Last(name), result);

    /// <summary>Loads a scene in place of the present ones or beside them. The task fails when there is no such scene.</summary>
    /// <param name="cbProgress">Told at the end of each frame how far it is, and at last 1.</param>
    public Task LoadScene(string sceneName, bool isAdditive = false, Action<float>? cbProgress = null)
    {
        var done = new TaskCompletionSource();
        StartSceneLoad(sceneName, isAdditive, cbProgress, stands =>
        {
            if (stands) done.SetResult();
            else done.SetException(new GameFrameworkException($"The scene {sceneName} cannot be loaded."));
        });
        return done.Task;
    }

    /// <param name="complete">Told the name of the scene that is active then, also when the load has failed.</param>
    /// <inheritdoc cref="LoadScene"/>
    public void SynLoadScene(string sceneName, bool isAdditive = false, Action<string>? complete = null, Action<float>? cbProgress = null) =>
        StartSceneLoad(sceneName, isAdditive, cbProgress, _ => complete?.Invoke(Host.Scenes.Active.Name));

    /// <summary>Loads an asset from a bundle whose whole name the caller knows.</summary>
    internal Task<T?> LoadAssetAsync<T>(string assetBundleName, string assetName) where T : Thing =>
        AsTask<T?>(done => UpdateManager.Instance.StartRoutine(Load(assetBundleName, assetName, done)));

    private void LoadCached<T>(string bundleName, string assetName, Action<T?> done) where T : Thing
    {
        string key = bundleName + assetName;
        if (assetCache.GetValueOrDefault(key).OrNull() is T known)
        {
            done(known);
            return;
        }
        UpdateManager.Instance.StartRoutine(Load<T>(bundleName, assetName, asset =>
        {
            if (asset != null) assetCache[key] = asset;
            done(asset);
        }));
    }

    private static IEnumerator Load<T>(string bundleName, string assetName, Action<T?> done) where T : Thing
    {
        BundleAssetLoadOperation load = BundleManager.LoadAssetAsync(bundleName, assetName, typeof(T));
        yield return load;
        T? asset = load.GetAsset<T>();
        if (asset == null)
        {
            CLog.Error($"加载资源失败:{bundleName}  AssName:{assetName}");
            if (!load.HasFailed) BundleManager.UnloadAssetBundle(bundleName);
        }
        done(asset);
    }

    private static void StartSceneLoad(string sceneName, bool isAdditive, Action<float>? cbProgress, Action<bool> done) =>
        UpdateManager.Instance.StartRoutine(SceneLoading.Load(BundleNames.OfScene(sceneName), BundleNames.Last(sceneName), isAdditive, cbProgress, done));

    private static Task<T> AsTask<T>(Action<Action<T>> load)
    {
        var done = new TaskCompletionSource<T>();
        load(done.SetResult);
        return done.Task;
    }
}
