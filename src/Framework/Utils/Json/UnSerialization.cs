namespace GameFramework;

/// <summary>The shape of a configuration table: an object whose one member is the list of rows.</summary>
public sealed class UnSerialization<T>
{
    public List<T>? Datas;

    public void Add(T item) => (Datas ??= []).Add(item);
}
