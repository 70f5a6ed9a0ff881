using System.Text;

namespace Packer.Reading;

/// <summary>A row of a table with the line it starts on.</summary>
internal sealed record CsvRow(ContentFile File, int Line, IReadOnlyDictionary<string, string> Cells)
{
    /// <summary>The cell of a column; empty where the table has no such column.</summary>
    public string this[string column] => Cells.GetValueOrDefault(column, "");
}

/// <summary>
/// A table with its columns' names in the first line. A cell with a comma, a quote or a line break stands in quotes,
/// a quote within it twice.
/// </summary>
internal sealed class CsvFile
{
    public CsvFile(ContentFile file, Mistakes mistakes)
    {
        var rows = Read(file.Text).ToList();
        if (rows.Count == 0)
        {
            mistakes.Add(file, 1, "the table is empty; its first line names the columns");
            return;
        }
        Columns = rows[0].Cells;
        foreach (string twice in Columns.GroupBy(column => column).Where(group => group.Count() > 1).Select(group => group.Key))
            mistakes.Add(file, 1, $"two columns are called {twice}");
        foreach ((int line, List<string> cells) in rows.Skip(1))
        {
            if (cells.Count != Columns.Count) mistakes.Add(file, line, $"{cells.Count} cells under {Columns.Count} columns");
            else
                Rows.Add(new(file, line,
                    Columns.Zip(cells).DistinctBy(cell => cell.First).ToDictionary(cell => cell.First, cell => cell.Second)));
        }
    }

    public IReadOnlyList<string> Columns { get; } = [];

    public List<CsvRow> Rows { get; } = [];

    private static IEnumerable<(int Line, List<string> Cells)> Read(string text)
    {
        var cell = new StringBuilder();
        var cells = new List<string>();
        bool isQuoted = false;
        int line = 1, start = 1;
        if (!text.EndsWith('\n')) text += "\n";
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i];
            if (letter == '\n') line++;
            if (isQuoted)
            {
                if (letter != '"') cell.Append(letter);
                else if (text[i + 1] == '"') cell.Append(text[i++]);
                else isQuoted = false;
            }
            else if (letter == '"') isQuoted = true;
            else if (letter is ',' or '\n')
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (letter == ',') continue;
                if (cells is not [""]) yield return (start, cells);
                (cells, start) = ([], line);
            }
            else if (letter != '\r') cell.Append(letter);
        }
        if (isQuoted) yield return (start, [.. cells, cell.ToString()]);
    }
}
