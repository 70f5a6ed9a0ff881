using System.Text;

namespace Engine.Assets;

/// <summary>Which bundles need which others.</summary>
public sealed class BundleManifest : Thing
{
    private readonly Dictionary<string, string[]> needs = [];

    /// <param name="text">A line for each bundle: its name and those that it needs, with "|" between them.</param>
    public BundleManifest(string text)
    {
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (line.Split('|') is [var name, .. var needed]) needs[name] = needed;
    }

    public BundleManifest(IReadOnlyDictionary<string, string[]> needs) => this.needs = new(needs);

    public IReadOnlyCollection<string> Bundles => needs.Keys;

    /// <summary>Bundles that take each other's place: their names differ only behind the first dot.</summary>
    public IReadOnlyList<string> Variants { get; init; } = [];

    /// <summary>All that a bundle needs, directly or through others; those that others need come first.</summary>
    public string[] Dependencies(string bundle)
    {
        var found = new List<string>();
        var seen = new HashSet<string> { bundle };
        Collect(bundle);
        return [.. found];

        void Collect(string at)
        {
            foreach (string needed in needs.GetValueOrDefault(at, []))
            {
                if (!seen.Add(needed)) continue;
                Collect(needed);
                found.Add(needed);
            }
        }
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach ((string name, string[] needed) in needs) text.Append(string.Join('|', needed.Prepend(name))).Append('\n');
        return text.ToString();
    }
}
