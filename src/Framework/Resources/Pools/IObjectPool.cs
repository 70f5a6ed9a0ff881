namespace GameFramework;

/// <summary>Objects of one class that are handed out by name, given back, and released when no longer wanted.</summary>
public interface IObjectPool<T> where T : ObjectBase
{
    /// <inheritdoc cref="ObjectPoolBase.Name"/>
    string Name { get; }

    /// <inheritdoc cref="ObjectPoolBase.ObjectType"/>
    Type ObjectType { get; }

    /// <inheritdoc cref="ObjectPoolBase.Count"/>
    int Count { get; }

    /// <inheritdoc cref="ObjectPoolBase.CanReleaseCount"/>
    int CanReleaseCount { get; }

    /// <inheritdoc cref="ObjectPoolBase.AllowMultiSpawn"/>
    bool AllowMultiSpawn { get; }

    /// <inheritdoc cref="ObjectPoolBase.AutoReleaseInterval"/>
    float AutoReleaseInterval { get; set; }

    /// <inheritdoc cref="ObjectPoolBase.Capacity"/>
    int Capacity { get; set; }

    /// <inheritdoc cref="ObjectPoolBase.ExpireTime"/>
    float ExpireTime { get; set; }

    /// <inheritdoc cref="ObjectPoolBase.Priority"/>
    int Priority { get; set; }

    /// <summary>Takes a new object in, then releases what is too much: a free one may go at once.</summary>
    /// <param name="spawned">Whether the caller keeps it in use.</param>
    void Register(T obj, bool spawned);

    /// <summary>Whether <see cref="Spawn"/> would find one.</summary>
    bool CanSpawn(string name = "");

    /// <summary>Hands out the first object of that name that may be had; null when there is none.</summary>
    T? Spawn(string name = "");

    /// <summary>Takes an object back. One that nobody uses stays as it is.</summary>
    void Unspawn(T obj);

    /// <inheritdoc cref="Unspawn(T)"/>
    void Unspawn(object target);

    void SetLocked(T obj, bool locked);

    void SetLocked(object target, bool locked);

    void SetPriority(T obj, int priority);

    void SetPriority(object target, int priority);

    /// <inheritdoc cref="ObjectPoolBase.Release()"/>
    void Release();

    /// <inheritdoc cref="ObjectPoolBase.Release(int)"/>
    void Release(int toReleaseCount);

    /// <summary>Releases what the filter chooses.</summary>
    void Release(ReleaseObjectFilterCallback<T> filter);

    /// <inheritdoc cref="Release(ReleaseObjectFilterCallback{T})"/>
    void Release(int toReleaseCount, ReleaseObjectFilterCallback<T> filter);

    /// <inheritdoc cref="ObjectPoolBase.ReleaseAllUnused"/>
    void ReleaseAllUnused();
}
