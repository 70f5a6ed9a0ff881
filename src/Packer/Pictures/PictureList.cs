using System.Globalization;
using System.Text.RegularExpressions;
using Packer.Pictures.Cues;
using Packer.Reading;
using Packer.Texts;

namespace Packer.Pictures;

/// <summary>
/// All pictures and their uses, as <c>pictures/pictures.csv</c> tells them. A star in a row stands for the figures in the
/// names of several files; a file without a row goes into the atlas of its folder under its own name.
/// </summary>
internal sealed class PictureList
{
    private const string Folder = "pictures", Table = Folder + "/pictures.csv";

    private readonly Mistakes mistakes;

    public PictureList(ContentFolder content, Mistakes mistakes)
    {
        this.mistakes = mistakes;
        List<CsvRow> rows = content.Find(Table) is { } table ? new CsvFile(table, mistakes).Rows : [];
        var exact = rows.Where(row => !row["picture"].Contains('*')).DistinctBy(row => row["picture"]).ToDictionary(row => row["picture"]);
        var families = rows.Where(row => row["picture"].Contains('*'))
            .Select(row => (Row: row, Pattern: new Regex($"^{Regex.Escape(row["picture"]).Replace(@"\*", "([0-9]+)")}$"))).ToList();
        var used = new HashSet<CsvRow>();

        IEnumerable<(string Path, ContentFile File, Func<string> Svg)> drawn =
            content.In(Folder, ".svg").Select(file => (file.Path[(Folder.Length + 1)..^".svg".Length], file, (Func<string>)(() => file.Text)));
        foreach ((string picture, ContentFile file, Func<string> svg) in drawn.Concat(CueViews.Of(content)))
        {
            string figures = "";
            CsvRow? row = exact.GetValueOrDefault(picture);
            foreach ((CsvRow family, Regex pattern) in families)
            {
                if (row != null || pattern.Match(picture) is not { Success: true } match) continue;
                (row, figures) = (family, match.Groups[^1].Value);
            }
            string[] path = picture.Split('/');
            var own = new Picture(file, picture + file.Text, svg, path[0], [path[^1]]);
            All.Add(row == null ? own : Use(own, row, figures));
            if (row != null) used.Add(row);
        }
        foreach (CsvRow row in rows.Where(row => !used.Contains(row)))
        {
            bool isSecond = exact.GetValueOrDefault(row["picture"], row) != row;
            mistakes.Add(row.File, row.Line, isSecond ? $"{row["picture"]} has two rows" : $"there is no picture {row["picture"]}.svg");
        }
    }

    public List<Picture> All { get; } = [];

    private Picture Use(Picture picture, CsvRow row, string figures)
    {
        string[] names = row["names"].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float[] slices = Numbers(row, "slices"), scale = Numbers(row, "scale");
        return picture with
        {
            Home = row["home"] is { Length: > 0 } home ? home : picture.Home,
            Names = names.Length == 0 ? picture.Names : [.. names.SelectMany(Languages.Expand).Select(name => name.Replace("*", figures))],
            Slices = slices.Length == 0 ? default : (slices[0], slices[^1]),
            Scale = scale.Length == 0 ? 1 : scale[0],
        };
    }

    private float[] Numbers(CsvRow row, string column)
    {
        string[] words = row[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (int i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                mistakes.Add(row.File, row.Line, $"{column}: {words[i]} is no number");
        return numbers;
    }
}
