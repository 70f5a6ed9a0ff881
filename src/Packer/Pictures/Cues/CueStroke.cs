using System.Globalization;
using Engine;
using Packer.Reading;

namespace Packer.Pictures.Cues;

/// <summary>A line of a recipe: what is painted, and its values, which are taken one by one.</summary>
internal sealed class CueStroke(ContentFile file, int line, string text)
{
    private readonly Queue<string> values = new(text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Skip(1));

    public string Word { get; } = text.Split(' ')[0];

    public bool HasMore => values.Count > 0;

    /// <summary>A place along the cue: a part's name, a number, or both, as in <c>fore+.012</c>.</summary>
    public double Place()
    {
        string value = Take("a place");
        int sign = value.IndexOfAny(['+', '-']);
        string name = sign > 0 ? value[..sign] : value;
        if (!CueParts.Names.TryGetValue(name, out double part)) return Parse(value);
        return sign > 0 ? part + Parse(value[sign..]) : part;
    }

    public double Number() => Parse(Take("a number"));

    public double Number(double otherwise) => HasMore ? Number() : otherwise;

    public int Count() => (int)Number();

    /// <summary>In degrees.</summary>
    public double Angle() => Number() * Math.PI / 180;

    public string Colour()
    {
        string value = Take("a colour");
        if (value is "brass" or "steel") return value;
        return value.Length == 6 && value.All(char.IsAsciiHexDigit) ? "#" + value : throw Wrong($"{value} is no colour");
    }

    public string Colour(string otherwise) => HasMore ? Colour() : otherwise;

    public string[] Colours()
    {
        var colours = new List<string>();
        while (HasMore) colours.Add(Colour());
        return [.. colours];
    }

    /// <summary>Colours with their widths.</summary>
    public (string, double)[] Rings()
    {
        var rings = new List<(string, double)>();
        while (HasMore) rings.Add((Colour(), Number()));
        return [.. rings];
    }

    public ContentException Wrong(string problem) => new(file.FullPath, line, $"{Word}: {problem}");

    private string Take(string what) => values.TryDequeue(out string? value) ? value : throw Wrong($"{what} is missing");

    private double Parse(string value) =>
        double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : throw Wrong($"{value} is no number");
}
