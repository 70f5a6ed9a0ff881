using System.Collections;

namespace GameFramework;

/// <summary>A linked list that uses the nodes of removed values again.</summary>
public sealed class GameFrameworkLinkedList<T> : IReadOnlyCollection<T>
{
    private readonly LinkedList<T> list = [];
    private readonly Queue<LinkedListNode<T>> cachedNodes = new();

    public int Count => list.Count;

    public int CachedNodeCount => cachedNodes.Count;

    public LinkedListNode<T>? First => list.First;

    public LinkedListNode<T>? Last => list.Last;

    public LinkedListNode<T> AddFirst(T value)
    {
        LinkedListNode<T> node = Take(value);
        list.AddFirst(node);
        return node;
    }

    public LinkedListNode<T> AddLast(T value)
    {
        LinkedListNode<T> node = Take(value);
        list.AddLast(node);
        return node;
    }

    public LinkedListNode<T> AddBefore(LinkedListNode<T> place, T value)
    {
        LinkedListNode<T> node = Take(value);
        list.AddBefore(place, node);
        return node;
    }

    public LinkedListNode<T> AddAfter(LinkedListNode<T> place, T value)
    {
        LinkedListNode<T> node = Take(value);
        list.AddAfter(place, node);
        return node;
    }

    public void RemoveFirst() => Remove(First ?? throw new GameFrameworkException("First is invalid."));

    public void RemoveLast() => Remove(Last ?? throw new GameFrameworkException("Last is invalid."));

    /// <returns>False when it is not there.</returns>
    public bool Remove(T value)
    {
        if (Find(value) is not { } node) return false;
        Remove(node);
        return true;
    }

    public void Remove(LinkedListNode<T> node)
    {
        list.Remove(node);
        node.Value = default!;
        cachedNodes.Enqueue(node);
    }

    public void Clear()
    {
        while (First is { } node) Remove(node);
    }

    public void ClearCachedNodes() => cachedNodes.Clear();

    public LinkedListNode<T>? Find(T value) => list.Find(value);

    public LinkedListNode<T>? FindLast(T value) => list.FindLast(value);

    public bool Contains(T value) => list.Contains(value);

    public void CopyTo(T[] array, int index) => list.CopyTo(array, index);

    public LinkedList<T>.Enumerator GetEnumerator() => list.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => list.GetEnumerator();

    private LinkedListNode<T> Take(T value)
    {
        if (!cachedNodes.TryDequeue(out LinkedListNode<T>? node)) return new(value);
        node.Value = value;
        return node;
    }
}
