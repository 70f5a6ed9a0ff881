namespace Engine;

/// <summary>Names of layers and their numbers, which are their places in the list.</summary>
public sealed class LayerNames(IReadOnlyList<string> names)
{
    public int Count => names.Count;

    public string this[int number] => names[number];

    /// <summary>The number of a name.</summary>
    public int this[string name]
    {
        get
        {
            for (int i = 0; i < names.Count; i++)
                if (names[i] == name) return i;
            throw new ArgumentException($"There is no layer '{name}'. The layers are {string.Join(", ", names)}.");
        }
    }

    public bool Has(string name) => names.Contains(name);

    /// <summary>The bits of some layers, for casts and cameras.</summary>
    public int Mask(params ReadOnlySpan<string> some)
    {
        int mask = 0;
        foreach (string name in some) mask |= 1 << this[name];
        return mask;
    }
}
