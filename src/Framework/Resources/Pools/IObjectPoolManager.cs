namespace GameFramework;

/// <summary>The pools of a game, found by the class of their objects and a name.</summary>
public interface IObjectPoolManager
{
    /// <summary>How many pools there are.</summary>
    int Count { get; }

    bool HasObjectPool<T>(string? name = "") where T : ObjectBase;

    bool HasObjectPool(Type objectType, string? name = "");

    IObjectPool<T>? GetObjectPool<T>(string? name = "") where T : ObjectBase;

    ObjectPoolBase? GetObjectPool(Type objectType, string? name = "");

    /// <param name="sort">Whether the lowest priority comes first.</param>
    ObjectPoolBase[] GetAllObjectPools(bool sort = false);

    /// <summary>Makes a pool whose objects have one user at a time. By default it holds any number of them for ever.</summary>
    /// <param name="expireTime">Seconds; also how often the pool releases by itself.</param>
    IObjectPool<T> CreateSingleSpawnObjectPool<T>(
        string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) where T : ObjectBase;

    /// <inheritdoc cref="CreateSingleSpawnObjectPool{T}"/>
    ObjectPoolBase CreateSingleSpawnObjectPool(
        Type objectType, string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0);

    /// <summary>Makes a pool whose objects may have several users at a time. By default it holds any number of them for ever.</summary>
    /// <param name="expireTime">Seconds; also how often the pool releases by itself.</param>
    IObjectPool<T> CreateMultiSpawnObjectPool<T>(
        string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0) where T : ObjectBase;

    /// <inheritdoc cref="CreateMultiSpawnObjectPool{T}"/>
    ObjectPoolBase CreateMultiSpawnObjectPool(
        Type objectType, string? name = "", int capacity = int.MaxValue, float expireTime = float.MaxValue, int priority = 0);

    /// <summary>Ends a pool and releases all it holds.</summary>
    /// <returns>Whether there was one.</returns>
    bool DestroyObjectPool<T>(string? name = "") where T : ObjectBase;

    /// <inheritdoc cref="DestroyObjectPool{T}(string?)"/>
    bool DestroyObjectPool(Type objectType, string? name = "");

    /// <inheritdoc cref="DestroyObjectPool{T}(string?)"/>
    bool DestroyObjectPool<T>(IObjectPool<T> pool) where T : ObjectBase;

    /// <inheritdoc cref="DestroyObjectPool{T}(string?)"/>
    bool DestroyObjectPool(ObjectPoolBase pool);

    /// <summary>Lets every pool release what has expired, and what is too much.</summary>
    void Release();

    /// <summary>Lets every pool release all that is neither in use nor locked.</summary>
    void ReleaseAllUnused();
}
