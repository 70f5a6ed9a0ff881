namespace GameFramework;

/// <summary>The free objects of one class, and how they are used.</summary>
internal sealed class ReferenceCollection(Type type)
{
    private readonly Lock gate = new();
    private readonly Queue<IReference> free = new();
    private int inUse, acquired, released, added, removed;

    public ReferencePoolInfo Info
    {
        get
        {
            lock (gate) return new(type, free.Count, inUse, acquired, released, added, removed);
        }
    }

    public IReference Acquire()
    {
        lock (gate)
        {
            inUse++;
            acquired++;
            if (free.TryDequeue(out IReference? reference)) return reference;
            added++;
        }
        return Make();
    }

    public void Release(IReference reference, bool isStrict)
    {
        reference.Clear();
        lock (gate)
        {
            if (isStrict && free.Contains(reference)) throw new GameFrameworkException("The reference has been released.");
            free.Enqueue(reference);
            released++;
            inUse--;
        }
    }

    public void Add(int count)
    {
        lock (gate)
        {
            added += count;
            while (count-- > 0) free.Enqueue(Make());
        }
    }

    public void Remove(int count)
    {
        lock (gate)
        {
            count = Math.Min(count, free.Count);
            removed += count;
            while (count-- > 0) free.Dequeue();
        }
    }

    private IReference Make() => (IReference)Activator.CreateInstance(type)!;
}
