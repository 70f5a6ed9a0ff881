namespace GameFramework;

/// <summary>Objects that are used again instead of made anew, for each class the one that was given back longest ago. Any thread may call.</summary>
public static class ReferencePool
{
    private static readonly PerGame<Dictionary<Type, ReferenceCollection>> collections = new(static () => []);
    private static readonly PerGame<bool> enableStrictCheck = new();

    /// <summary>Whether mistakes of callers are looked for, which takes time.</summary>
    public static ref bool EnableStrictCheck => ref enableStrictCheck.Value;

    /// <summary>How many classes have a pool.</summary>
    public static int Count => collections.Value.Count;

    public static T Acquire<T>() where T : class, IReference, new() => (T)Find(typeof(T)).Acquire();

    public static IReference Acquire(Type type) => Find(Check(type)).Acquire();

    /// <summary>Takes an object back and clears it.</summary>
    public static void Release(IReference reference)
    {
        if (reference == null) throw new GameFrameworkException("Reference is invalid.");
        Find(Check(reference.GetType())).Release(reference, EnableStrictCheck);
    }

    /// <summary>Makes free objects in advance.</summary>
    public static void Add<T>(int count) where T : class, IReference, new() => Find(typeof(T)).Add(count);

    /// <inheritdoc cref="Add{T}(int)"/>
    public static void Add(Type type, int count) => Find(Check(type)).Add(count);

    /// <summary>Drops free objects, as far as there are so many.</summary>
    public static void Remove<T>(int count) where T : class, IReference => Find(typeof(T)).Remove(count);

    /// <inheritdoc cref="Remove{T}(int)"/>
    public static void Remove(Type type, int count) => Find(Check(type)).Remove(count);

    public static void RemoveAll<T>() where T : class, IReference => Remove<T>(int.MaxValue);

    public static void RemoveAll(Type type) => Remove(type, int.MaxValue);

    /// <summary>Drops every free object and forgets all classes.</summary>
    public static void ClearAll()
    {
        Dictionary<Type, ReferenceCollection> all = collections.Value;
        lock (all)
        {
            foreach (ReferenceCollection collection in all.Values) collection.Remove(int.MaxValue);
            all.Clear();
        }
    }

    public static ReferencePoolInfo[] GetAllReferencePoolInfos()
    {
        Dictionary<Type, ReferenceCollection> all = collections.Value;
        lock (all) return [.. all.Values.Select(collection => collection.Info)];
    }

    private static ReferenceCollection Find(Type type)
    {
        if (type == null) throw new GameFrameworkException("ReferenceType is invalid.");
        Dictionary<Type, ReferenceCollection> all = collections.Value;
        lock (all)
        {
            if (!all.TryGetValue(type, out ReferenceCollection? collection)) all.Add(type, collection = new(type));
            return collection;
        }
    }

    private static Type Check(Type type)
    {
        if (!EnableStrictCheck) return type;
        if (type == null) throw new GameFrameworkException("Reference type is invalid.");
        if (!type.IsClass || type.IsAbstract) throw new GameFrameworkException("Reference type is not a non-abstract class type.");
        if (!typeof(IReference).IsAssignableFrom(type)) throw new GameFrameworkException($"Reference type '{type.FullName}' is invalid.");
        return type;
    }
}
