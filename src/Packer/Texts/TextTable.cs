using System.Text.Json.Nodes;
using Packer.Config;
using Packer.Reading;

namespace Packer.Texts;

/// <summary>All texts in all languages, and the tables that they go into.</summary>
internal sealed class TextTable
{
    private readonly Dictionary<string, CsvRow> rows;

    public TextTable(ContentFolder content, Mistakes mistakes)
    {
        List<CsvRow> all = content.Find("texts/texts.csv") is { } file ? new CsvFile(file, mistakes).Rows : [];
        foreach (CsvRow twice in all.GroupBy(row => row["key"]).SelectMany(group => group.Skip(1)))
            mistakes.Add(twice.File, twice.Line, $"there is a text {twice["key"]} already");
        foreach (CsvRow row in all)
            foreach (Language language in Languages.All.Where(language => row[language.Column] == ""))
                mistakes.Add(row.File, row.Line, $"the text {row["key"]} is missing in {language.Column}");
        rows = all.DistinctBy(row => row["key"]).ToDictionary(row => row["key"]);
    }

    public IEnumerable<JsonObject> Game =>
        In("LanguageConfig").Select(row => Row(row["key"], language => language.Column, language => row[language.Column]));

    /// <summary>The table of those that the game needs before it has loaded its tables.</summary>
    public string Framework =>
        TableText.Write(new JsonArray([.. In("GFLanguageConfig")
            .Select(row => Row(row["key"], language => language.Name, language => row[language.Column]))]));

    /// <summary>Texts that are shown as pictures: for each language the atlas and the name there.</summary>
    public IEnumerable<JsonObject> Pictures => In("MLanguageImageConfig")
        .Select(row => Row(row["key"], language => language.Column,
            language => new JsonArray("Language", $"{row["key"]}_{language.Name}")));

    public IReadOnlyCollection<CsvRow> Rows => rows.Values;

    public bool Has(string key) => rows.ContainsKey(key);

    public CsvRow? Find(string key) => rows.GetValueOrDefault(key);

    /// <summary>A level is called by its place, in every language.</summary>
    public static IEnumerable<JsonObject> LevelNames(IEnumerable<int> levels) =>
        levels.Select(id => Row($"Level_{id}", language => language.Column, _ => $"{id % (id < 10_000 ? 1000 : 10_000)}"));

    private IEnumerable<CsvRow> In(string table) => rows.Values.Where(row => row["table"] == table);

    private static JsonObject Row(string key, Func<Language, string> column, Func<Language, JsonNode> cell)
    {
        var row = new JsonObject { ["id"] = key };
        foreach (Language language in Languages.All) row[column(language)] = cell(language);
        foreach (Language language in Languages.Untranslated) row[column(language)] = cell(Languages.English);
        return row;
    }
}
