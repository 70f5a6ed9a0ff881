using Engine.Animation;

namespace Engine.Effects;

/// <summary>Reads the values of one layer, and tells of those that nobody wanted.</summary>
internal sealed class LayerReader(LayerText layer)
{
    private readonly HashSet<string> known = ["on"];

    public T Read<T>(string key, Func<string, T> read)
    {
        known.Add(key);
        return layer.Values.TryGetValue(key, out Entry value) ? value.Read(read) : read("");
    }

    public string Word(string key) => Read(key, static text => text);

    public KeyFrames<float>? Keys(string key) => Read(key, static text => text == "" ? null : KeyFrames.Numbers(text));

    /// <summary>One number, or two to draw from.</summary>
    public Spread Spread(string key, float otherwise = 0) => Read(key, text => text.Split(' ') switch
    {
        [""] => new Spread(otherwise, otherwise),
        [var one] => new(KeyFrames.Number(one), KeyFrames.Number(one)),
        [var low, var high] => new(KeyFrames.Number(low), KeyFrames.Number(high)),
        _ => throw new FormatException($"'{text}' is neither one number nor two"),
    });

    public Color[] Colors(string key) => Read(key, static text => text == "" ? [Color.White] : Array.ConvertAll(text.Split(' '), Color.Hex));

    public void Finish()
    {
        foreach ((string key, Entry value) in layer.Values)
            if (!known.Contains(key)) throw value.Wrong($"{layer.Kind} has no '{key}'");
    }
}
