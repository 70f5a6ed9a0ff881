namespace GameFramework;

/// <summary>A pool of objects, whatever their class.</summary>
public abstract class ObjectPoolBase(string? name)
{
    public virtual string Name { get; } = name ?? "";

    public abstract Type ObjectType { get; }

    public abstract int Count { get; }

    /// <summary>How many objects are neither in use nor locked.</summary>
    public abstract int CanReleaseCount { get; }

    /// <summary>Whether an object may have several users at a time.</summary>
    public abstract bool AllowMultiSpawn { get; }

    /// <summary>Real seconds from one release to the next that comes by itself.</summary>
    public abstract float AutoReleaseInterval { get; set; }

    /// <summary>With more objects than this, free ones are released.</summary>
    public abstract int Capacity { get; set; }

    /// <summary>Seconds after which a free object is no longer wanted.</summary>
    public abstract float ExpireTime { get; set; }

    /// <summary>Pools of lower priority release first.</summary>
    public abstract int Priority { get; set; }

    /// <summary>Releases what has expired, and what is too much.</summary>
    public abstract void Release();

    /// <summary>Releases what has expired, and so many objects in all if they are free.</summary>
    public abstract void Release(int toReleaseCount);

    /// <summary>Releases everything that is neither in use nor locked.</summary>
    public abstract void ReleaseAllUnused();

    public abstract ObjectInfo[] GetAllObjectInfos();

    internal abstract void OnUpdate(float elapse, float realElapse);

    /// <summary>Releases everything, in use or not.</summary>
    internal abstract void Shutdown();
}
