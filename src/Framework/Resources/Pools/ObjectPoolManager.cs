namespace GameFramework;

/// <summary>Keeps the pools of things that are used again, and lets them release what is no longer wanted.</summary>
public sealed partial class ObjectPoolManager : GameFrameModule, IObjectPoolManager
{
    private readonly Dictionary<string, ObjectPoolBase> pools = [];

    public override int Priority => ModulePriority.ObjectPoolPriority;

    public int Count => pools.Count;

    public bool HasObjectPool<T>(string? name = "") where T : ObjectBase => HasObjectPool(typeof(T), name);

    public bool HasObjectPool(Type objectType, string? name = "") => pools.ContainsKey(KeyOf(objectType, name));

    public IObjectPool<T>? GetObjectPool<T>(string? name = "") where T : ObjectBase => (IObjectPool<T>?)GetObjectPool(typeof(T), name);

    public ObjectPoolBase? GetObjectPool(Type objectType, string? name = "") => pools.GetValueOrDefault(KeyOf(objectType, name));

    public ObjectPoolBase[] GetAllObjectPools(bool sort = false) =>
        sort ? [.. pools.Values.OrderBy(static pool => pool.Priority)] : [.. pools.Values];

    public IObjectPool<T> CreateSingleSpawnObjectPool<T>(
        string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) where T : ObjectBase =>
        (IObjectPool<T>)Create(typeof(T), name, false, capacity, expireTime, priority);

    public ObjectPoolBase CreateSingleSpawnObjectPool(
        Type objectType, string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) =>
        Create(objectType, name, false, capacity, expireTime, priority);

    public IObjectPool<T> CreateMultiSpawnObjectPool<T>(
        string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) where T : ObjectBase =>
        (IObjectPool<T>)Create(typeof(T), name, true, capacity, expireTime, priority);

    public ObjectPoolBase CreateMultiSpawnObjectPool(
        Type objectType, string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) =>
        Create(objectType, name, true, capacity, expireTime, priority);

    public bool DestroyObjectPool<T>(string? name = "") where T : ObjectBase => DestroyObjectPool(typeof(T), name);

    public bool DestroyObjectPool(Type objectType, string? name = "")
    {
        if (!pools.Remove(KeyOf(objectType, name), out ObjectPoolBase? pool)) return false;
        pool.Shutdown();
        return true;
    }

    public bool DestroyObjectPool<T>(IObjectPool<T> pool) where T : ObjectBase =>
        pool == null ? throw new GameFrameworkException("Object pool is invalid.") : DestroyObjectPool(typeof(T), pool.Name);

    public bool DestroyObjectPool(ObjectPoolBase pool) =>
        pool == null ? throw new GameFrameworkException("Object pool is invalid.") : DestroyObjectPool(pool.ObjectType, pool.Name);

    public void Release()
    {
        foreach (ObjectPoolBase pool in GetAllObjectPools(sort: true)) pool.Release();
    }

    public void ReleaseAllUnused()
    {
        foreach (ObjectPoolBase pool in GetAllObjectPools(sort: true)) pool.ReleaseAllUnused();
    }

    public override void OnInit(object[] args) => InitDone();

    public override void OnStart() { }

    public override void OnUpdate(float elapse, float realElapse)
    {
        foreach (ObjectPoolBase pool in pools.Values) pool.OnUpdate(elapse, realElapse);
    }

    public override void OnShutdown()
    {
        foreach (ObjectPoolBase pool in pools.Values) pool.Shutdown();
        pools.Clear();
        isInit = false;
    }

    private static string KeyOf(Type objectType, string? name)
    {
        if (objectType == null) throw new GameFrameworkException("Object type is invalid.");
        if (!typeof(ObjectBase).IsAssignableFrom(objectType))
            throw new GameFrameworkException($"Object type '{objectType.FullName}' is invalid.");
        return Utility.Text.GetFullName(objectType, name);
    }

    private ObjectPoolBase Create(Type objectType, string? name, bool allowMultiSpawn, int capacity, float expireTime, int priority)
    {
        string key = KeyOf(objectType, name);
        if (pools.ContainsKey(key)) throw new GameFrameworkException($"Already exist object pool '{key}'.");
        Type poolType = typeof(TypedObjectPool<>).MakeGenericType(objectType);
        var pool = (ObjectPoolBase)Activator.CreateInstance(poolType, name, allowMultiSpawn)!;
        (pool.AutoReleaseInterval, pool.Capacity, pool.ExpireTime, pool.Priority) = (expireTime, capacity, expireTime, priority);
        pools.Add(key, pool);
        return pool;
    }
}
