using System.Globalization;

namespace Packer.Sounds;

/// <summary>The names and values of one layer, as one variant sees them.</summary>
internal sealed class Values(string[] words, int variant, int layer)
{
    private readonly Dictionary<string, string> values = Enumerable.Range(0, words.Length / 2)
        .ToDictionary(i => words[i * 2], i => Recipe.Choose(words[i * 2 + 1], variant, layer * 5 + i));

    private readonly HashSet<string> read = [];

    /// <summary>A name that nothing asked for: most likely a slip of the pen.</summary>
    public string? Unread => values.Keys.FirstOrDefault(k => !read.Contains(k));

    public string Text(string name)
    {
        read.Add(name);
        return values.GetValueOrDefault(name, "");
    }

    public double this[string name, double otherwise] => Text(name) is { Length: > 0 } text ? Recipe.Parse(text) : otherwise;

    /// <summary>Two pitches written 300-2000.</summary>
    public (double Low, double High) Band(string name, (double, double) otherwise)
    {
        if (Text(name) == "") return otherwise;
        string[] ends = Text(name).Split('-');
        return (Recipe.Parse(ends[0]), Recipe.Parse(ends[1]));
    }

    /// <summary>Modes written pitch:ring:dB and parted by commas; without the last, 0 dB.</summary>
    public List<Mode> Modes() => Text("modes").Split(',').Select(m => m.Split(':').Select(Recipe.Parse).ToArray())
        .Select(m => new Mode(m[0], m[1], Signal.Gain(m.Length > 2 ? m[2] : 0))).ToList();
}
