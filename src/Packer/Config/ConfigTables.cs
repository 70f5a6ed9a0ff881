using System.Text.Json.Nodes;
using GameFramework;
using Packer.Bundles;
using Packer.Reading;

namespace Packer.Config;

/// <summary>The tables that the game loads, in the form in which it loads them.</summary>
internal sealed class ConfigTables(Mistakes mistakes)
{
    private readonly SortedDictionary<string, string> texts = new(StringComparer.Ordinal);
    private readonly List<(CsvRow Source, BaseConfig Row)> rows = [];
    private readonly List<BaseConfig> records = [];

    /// <summary>Rows that people wrote, with their places.</summary>
    public IEnumerable<(CsvRow Source, T Row)> Of<T>() where T : BaseConfig =>
        rows.Where(one => one.Row is T).Select(one => (one.Source, (T)one.Row));

    /// <summary>The one record of a table that has no more.</summary>
    public T? Record<T>() where T : BaseConfig => records.OfType<T>().FirstOrDefault();

    public void Add(string name, IEnumerable<JsonObject> rows) => texts[name] = TableText.Rows(rows);

    /// <summary>Adds a table that somebody wrote.</summary>
    /// <param name="name">The class of its rows.</param>
    public void Add(string name, ContentFile? file)
    {
        if (file == null) return;
        if (RowClass.Find(name) is not { } type) mistakes.Add(file, 1, $"the game has no table {name}");
        else if (file.Path.EndsWith(".csv")) Add(name, type, new CsvFile(file, mistakes), file);
        else if (type.Read(file, mistakes) is var (text, record))
        {
            texts[name] = text;
            records.Add(record);
        }
    }

    /// <summary>The bundle with all tables.</summary>
    public Parcel Pack() =>
        new(BundleNames.Of("data/config"), Hash.Of([.. texts.SelectMany(table => (string[])[table.Key, table.Value])]), bundle =>
    {
        foreach ((string name, string text) in texts) bundle.Add(name, "json", text);
        return true;
    });

    private void Add(string name, RowClass type, CsvFile table, ContentFile file)
    {
        foreach (string column in table.Columns.Except(type.Columns))
            mistakes.Add(file, 1, $"{name} has no column {column}; it has {string.Join(", ", type.Columns)}");
        foreach (string column in type.Columns.Except(table.Columns)) mistakes.Add(file, 1, $"the column {column} is missing");

        var keys = new HashSet<object>();
        var read = new List<JsonObject>();
        foreach (CsvRow source in table.Rows)
        {
            (JsonObject text, BaseConfig row) = type.Read(source, mistakes);
            read.Add(text);
            rows.Add((source, row));
            if (!keys.Add(row.UniqueID)) mistakes.Add(file, source.Line, $"there is a row {row.UniqueID} already");
        }
        Add(name, read);
    }
}
