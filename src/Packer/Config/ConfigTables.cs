using System.Text.Json.Nodes;
using GameFramework;
using Packer.Bundles;
using Packer.Reading;
using Packer.Sounds;
using Packer.Tables;

namespace Packer.Config;

/// <summary>
/// The tables that the game loads. Those of the folder <c>config</c> bear the names of their classes; the others are made
/// from what tells the same already: levels, outlines of tables, texts, sounds and effects.
/// </summary>
internal sealed class ConfigTables
{
    private readonly Mistakes mistakes;
    private readonly SortedDictionary<string, string> tables = new(StringComparer.Ordinal);

    public ConfigTables(ContentFolder content, TextTable texts, IEnumerable<Outline> outlines, IEnumerable<Recipe> sounds, Mistakes mistakes)
    {
        this.mistakes = mistakes;
        foreach (ContentFile file in content.In("config", ".csv")) Read(file, file.Name);
        foreach (ContentFile file in content.In("config", ".json"))
            if (FindClass(file, file.Name) is { } type) tables[file.Name] = type.Check(file, mistakes);
        IEnumerable<object> levels = Read(content.Find("levels/levels.csv"), "StageMapConfig").Concat(Read(content.Find("levels/eat-ball.csv"), "EBMapConfig"));

        Write("LanguageConfig", [.. texts.Game, .. TextTable.LevelNames(levels.Cast<int>())]);
        Write("MLanguageImageConfig", texts.Pictures);
        Write("BallTableConfig", outlines.Select(outline => outline.Row));
        Write("AudioConfig", sounds.Select(SoundTable.Row));
        Write("EffectConfig", EffectTable.Rows(content, mistakes));
    }

    /// <summary>The bundle with all tables.</summary>
    public Parcel Pack() => new(BundleNames.Of("data/config"), Hash.Of([.. tables.SelectMany(table => (string[])[table.Key, table.Value])]), bundle =>
    {
        foreach ((string name, string text) in tables) bundle.Add(name, "json", text);
        return true;
    });

    private void Write(string name, IEnumerable<JsonObject> rows) => tables[name] = TableText.Rows(rows);

    /// <returns>The keys of its rows.</returns>
    private IReadOnlyCollection<object> Read(ContentFile? file, string name)
    {
        if (file == null || FindClass(file, name) is not { } type) return [];
        var table = new CsvFile(file, mistakes);
        foreach (string column in table.Columns.Except(type.Columns)) mistakes.Add(file, 1, $"{name} has no column {column}; it has {string.Join(", ", type.Columns)}");
        foreach (string column in type.Columns.Except(table.Columns)) mistakes.Add(file, 1, $"the column {column} is missing");

        var keys = new HashSet<object>();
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

    private RowClass? FindClass(ContentFile file, string name)
    {
        RowClass? type = RowClass.Find(name);
        if (type == null) mistakes.Add(file, 1, $"the game has no table {name}");
        return type;
    }
}
