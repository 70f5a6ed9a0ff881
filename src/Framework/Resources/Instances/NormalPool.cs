namespace GameFramework;

/// <summary>Scene objects made from templates, by the template's path: free ones are used again before new ones are made.</summary>
public sealed class NormalPool
{
    private readonly Dictionary<string, AssetHandle> handles = [];
    private readonly Dictionary<string, ResourcesInfo> records = [];
    private IObjectPool<PooledInstanceObject>? pool;
    private Transform? root;
    private bool keepTemplates;

    /// <summary>Makes the pool ready for use.</summary>
    /// <param name="expireTime">Seconds after which a free object is destroyed.</param>
    /// <param name="root">Free objects hang there; it ends with the pool.</param>
    /// <param name="keepTemplates">Whether templates stay loaded until the pool ends.</param>
    public void CreateObjectPool(string poolName, int capacity, float expireTime, Transform? root, bool keepTemplates)
    {
        pool = GameFrameEntry.GetModule<ObjectPoolManager>().CreateSingleSpawnObjectPool<PooledInstanceObject>(poolName, capacity, expireTime);
        (this.root, this.keepTemplates) = (root, keepTemplates);
        handles.Clear();
        records.Clear();
    }

    /// <summary>Hands out an object, now or once its template is loaded; never calls back when there is no such template.</summary>
    public void Spawn(string objAssetName, Action<SceneObject>? result)
    {
        if (TakeFree(objAssetName) is { } free) result?.Invoke(free);
        else Make(objAssetName, made =>
        {
            if (TakeIn(objAssetName, made) is { } taken) result?.Invoke(taken);
        });
    }

    /// <returns>Null when there is no such template.</returns>
    public async Task<SceneObject?> Spawn(string objAssetName)
    {
        if (TakeFree(objAssetName) is { } free) return free;
        return TakeIn(objAssetName, AppSetting.UseNewRes
            ? (await GameFrameEntry.GetModule<YOResourcesModule>().LoadPrefabAsync(objAssetName)).Instantiate()
            : await GameFrameEntry.GetModule<AssetbundleModule>().LoadPrefab(objAssetName));
    }

    /// <summary>Takes an object back.</summary>
    public void UnSpawn(SceneObject target) => Ready().Unspawn(target);

    /// <summary>Destroys all objects, also those in use, and the root, and gives the templates back.</summary>
    public void DestroyObjectPool()
    {
        GameFrameEntry.GetModule<ObjectPoolManager>().DestroyObjectPool(Ready());
        pool = null;
        GlobalEngineAPI.Destroy(root?.Object);
        if (AppSetting.UseNewRes) GameFrameEntry.GetModule<YOResourcesModule>().UnloadUnusedAssets();
        foreach (ResourcesInfo record in records.Values) GameFrameEntry.GetModule<ResourcesModule>().UnloadUnusedBundle(record);
        records.Clear();
    }

    private IObjectPool<PooledInstanceObject> Ready() =>
        pool ?? throw new GameFrameworkException("The pool is not there: call CreateObjectPool first.");

    /// <summary>A free object that is still there: a scene may have ended and taken some along.</summary>
    private SceneObject? TakeFree(string name)
    {
        while (Ready().Spawn(name)?.Target is SceneObject free)
        {
            if (free.Exists()) return free;
            Ready().Unspawn(free);
            Ready().Release(0, static (candidates, _, _) => candidates.FindAll(static one => !((SceneObject)one.Target).Exists()));
        }
        return null;
    }

    /// <summary>Keeps a new object as one in use, unless the pool ended while its template was loading.</summary>
    private SceneObject? TakeIn(string name, SceneObject? made)
    {
        if (made == null) return null;
        if (pool == null)
        {
            UIFormHelper.ReleaseUIForm(null, made);
            return null;
        }
        pool.Register(new(name, null, made, root), spawned: true);
        return made;
    }

    private void Make(string name, Action<SceneObject?> take)
    {
        if (AppSetting.UseNewRes) MakeFromPackage(name, take);
        else if (!keepTemplates) GameFrameEntry.GetModule<AssetbundleModule>().SynLoadPrefab(name, take);
        else if (records.GetValueOrDefault(name) is { isReleased: false } kept) take(kept.Instantiate(active: false));
        else GameFrameEntry.GetModule<ResourcesModule>().LoadPrefab(name, record =>
        {
            if (pool != null && record.MyAssetBundle != null) records[name] = record;
            take(record.Instantiate(active: false));
        });
    }

    private void MakeFromPackage(string name, Action<SceneObject?> take)
    {
        if (handles.TryGetValue(name, out AssetHandle? kept)) take(kept.Instantiate());
        else GameFrameEntry.GetModule<YOResourcesModule>().LoadPrefab(name, handle =>
        {
            if (keepTemplates && handle.AssetObject.Exists()) handles[name] = handle;
            take(handle.Instantiate());
        });
    }
}
