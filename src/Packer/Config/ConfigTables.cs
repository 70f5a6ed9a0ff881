using System.Text.Json.Nodes;
using Packer.Bundles;
using Packer.Reading;
using Packer.Tables;

namespace Packer.Config;

/// <summary>
/// The tables that the game loads. Those of the folder <c>config</c> bear the names of their classes; the others are made
/// from what tells the same already: levels, outlines of tables, texts, sounds and effects.
/// </summary>
internal sealed class ConfigTables
{
    private readonly Mistakes mistakes;

    public ConfigTables(ContentFolder content, Mistakes mistakes)
    {
        this.mistakes = mistakes;
        foreach (ContentFile file in content.In("config", ".csv")) Read(file, file.Name);
        if (content.Find("config/GlobalDataConfig.json") is { } values) Texts["GlobalDataConfig"] = RowClass.Find("GlobalDataConfig")!.Check(values, mistakes);

        var levels = new List<int>();
        foreach ((string file, string table) in new[] { ("levels/levels.csv", "StageMapConfig"), ("levels/eat-ball.csv", "EBMapConfig") })
            if (content.Find(file) is { } found) levels.AddRange(Read(found, table).Cast<int>());

        AllTexts = new TextTable(content, mistakes);
        Write("LanguageConfig", [.. AllTexts.Game, .. TextTable.LevelNames(levels)]);
        Write("MLanguageImageConfig", AllTexts.Pictures);
        FrameworkTexts = TableText.Write(new JsonArray([.. AllTexts.Framework]));

        Outlines = [.. content.In("tables", ".txt").Select(file => Outline.Read(file, mistakes)).OfType<Outline>()];
        Write("BallTableConfig", Outlines.Select(outline => outline.Row));
        Write("AudioConfig", SoundTable.Rows(content, mistakes));
        Write("EffectConfig", EffectTable.Rows(content, mistakes));
    }

    /// <summary>The text of each table by its name.</summary>
    public Dictionary<string, string> Texts { get; } = [];

    public TextTable AllTexts { get; }

    public IReadOnlyList<Outline> Outlines { get; }

    /// <summary>Texts that the game needs before it has loaded its tables.</summary>
    public string FrameworkTexts { get; }

    /// <summary>The bundle with all tables.</summary>
    public Parcel Pack() => new(Parcel.NameOf("data/config"), Hash.Of([.. Texts.SelectMany(table => (string[])[table.Key, table.Value])]), bundle =>
    {
        foreach ((string name, string text) in Texts) bundle.Add(name, "json", text);
        return true;
    });

    private void Write(string name, IEnumerable<JsonObject> rows) => Texts[name] = TableText.Rows(rows);

    /// <returns>The keys of its rows.</returns>
    private HashSet<object> Read(ContentFile file, string name)
    {
        var keys = new HashSet<object>();
        if (RowClass.Find(name) is not { } type)
        {
            mistakes.Add(file, 1, $"the game has no table {name}");
            return keys;
        }
        var table = new CsvFile(file, mistakes);
        foreach (string column in table.Columns.Except(type.Columns)) mistakes.Add(file, 1, $"{name} has no column {column}; it has {string.Join(", ", type.Columns)}");
        foreach (string column in type.Columns.Except(table.Columns)) mistakes.Add(file, 1, $"the column {column} is missing");

        var rows = new List<JsonObject>();
        foreach (CsvRow row in table.Rows)
        {
            JsonObject read = type.Read(row, mistakes);
            rows.Add(read);
            if (!keys.Add(type.Key(read))) mistakes.Add(file, row.Line, $"there is a row {type.Key(read)} already");
        }
        Write(name, rows);
        return keys;
    }
}
