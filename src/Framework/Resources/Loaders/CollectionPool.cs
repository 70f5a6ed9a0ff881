namespace GameFramework;

/// <summary>Lists that are used again.</summary>
public static class ListPool<T>
{
    private static readonly PerGame<CollectionPool<List<T>, T>> pool = new(static () => new());

    public static List<T> Get() => pool.Value.Get();

    /// <summary>Empties the list and keeps it for the next one who needs one.</summary>
    public static void Release(List<T> list) => pool.Value.Release(list);
}

/// <summary>Sets that are used again.</summary>
public static class HashSetPool<T>
{
    private static readonly PerGame<CollectionPool<HashSet<T>, T>> pool = new(static () => new());

    public static HashSet<T> Get() => pool.Value.Get();

    /// <summary>Empties the set and keeps it for the next one who needs one.</summary>
    public static void Release(HashSet<T> set) => pool.Value.Release(set);
}

internal sealed class CollectionPool<TCollection, T> where TCollection : ICollection<T>, new()
{
    private readonly Stack<TCollection> free = new();

    public TCollection Get() => free.TryPop(out TCollection? known) ? known : new();

    public void Release(TCollection collection)
    {
        collection.Clear();
        free.Push(collection);
    }
}
