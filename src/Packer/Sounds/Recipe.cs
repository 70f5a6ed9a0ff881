using System.Globalization;
using Engine;
using Packer.Reading;

namespace Packer.Sounds;

/// <summary>Something that sounds in a recipe: what, then its time and its names with values; for played notes the notes too.</summary>
internal sealed record Layer(int Line, string Kind, string[] Words, string Notes);

/// <summary>
/// A sound as its file in <c>sounds</c> tells it. Each line starts with a word; '#' starts a remark.
/// <code>
/// level -14                          a setting
/// hit 0 gain -6 modes 180:60,300:40  a layer: what, when (ms), then names with values (see Effect)
/// play 0 with vibes | c5 d5:2        a layer that plays notes (see Score)
/// chord Gm7 f3 bb3 d4                a name for notes of the score
/// [A]                                a section of a score, followed by its rows
/// bass | f1:2 c2:2 | ...             a row: one part, bar by bar
/// loud -2                            how loud the section is played, dB
/// </code>
/// A value may differ between variants: <c>3..5</c> gives each its own value between the two,
/// <c>c5/d5/g5</c> gives the first variant the first, and so on.
/// </summary>
internal sealed class Recipe
{
    private static readonly string Player = Hash.OfCode("Sounds/", "../Engine/Audio/", "../Engine.Desktop/Sound/");

    private readonly ContentFile file;
    private readonly Dictionary<string, (int Line, string Text)> settings = [];

    /// <exception cref="ContentException">A line cannot be understood.</exception>
    public Recipe(ContentFile file)
    {
        this.file = file;
        Dictionary<string, string>? section = null;
        foreach ((int number, string raw) in file.Lines)
        {
            string line = raw.Split('#')[0].Trim();
            if (line == "") continue;
            string[] words = Words(line);
            int bar = line.IndexOf('|');
            if (line[0] == '[') Sections[line.Trim('[', ']')] = section = [];
            else if (words.Length < 2) throw Wrong(number, $"'{line}' says nothing about {words[0]}");
            else if (section != null)
                section[words[0]] = section.GetValueOrDefault(words[0], "") + (bar < 0 ? words[1] : line[bar..].TrimEnd('|'));
            else if (words[0] == "chord") Chords[words[1]] = string.Join('+', words[2..]);
            else if (words.Length > 2 && char.IsDigit(words[1][0]))
                Layers.Add(bar < 0 ? new(number, words[0], words[1..], "") : new(number, words[0], Words(line[..bar])[1..], line[bar..]));
            else settings[words[0]] = (number, string.Join(' ', words[1..]));
        }
        if (!int.TryParse(Name.Split('-')[0], out int id)) throw Wrong(1, "the file's name begins with the number of the sound");
        Id = id;
    }

    public string Name => file.Name;

    /// <summary>Changes with everything that can change the sound.</summary>
    public string Key => Hash.Of(Player, Name, file.Text);

    public int Id { get; }

    /// <summary>Where the game finds it, without its ending. Further variants have a number behind it, from 2 on.</summary>
    public string Path => $"Audio/{(IsMusic ? "Music" : "Once")}/{Name[(Name.IndexOf('-') + 1)..]}";

    /// <summary>Music has a score and loops; everything else ends.</summary>
    public bool IsMusic => Sections.Count > 0;

    public int Variants => (int)Number("variants", 1);

    public List<Layer> Layers { get; } = [];

    public Dictionary<string, string> Chords { get; } = [];

    public Dictionary<string, Dictionary<string, string>> Sections { get; } = [];

    public string Text(string name, string otherwise = "") => settings.TryGetValue(name, out var setting) ? setting.Text : otherwise;

    public double Number(string name, double otherwise)
    {
        if (!settings.TryGetValue(name, out var setting)) return otherwise;
        return double.TryParse(setting.Text, CultureInfo.InvariantCulture, out double number)
            ? number
            : throw Wrong(setting.Line, $"{name}: {setting.Text} is no number");
    }

    public ContentException Wrong(int line, string problem) => new(file.FullPath, line, problem);

    public static double Parse(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>The value that one variant takes from <c>a..b</c> or <c>a/b/c</c>.</summary>
    public static string Choose(string value, int variant, int place)
    {
        if (value.Contains('/'))
        {
            string[] each = value.Split('/');
            return each[variant % each.Length];
        }
        int dots = value.IndexOf("..", StringComparison.Ordinal);
        if (dots < 0) return value;
        // the golden ratio spreads any number of variants evenly; each place in a recipe starts elsewhere
        double way = (0.5 + place * 0.371 + variant * 0.618034) % 1, from = Parse(value[..dots]), to = Parse(value[(dots + 2)..]);
        return (from + (to - from) * way).ToString(CultureInfo.InvariantCulture);
    }

    private static string[] Words(string line) => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
