using System.Globalization;

namespace NewVelk;

/// <summary>
/// How layouts are written: entries with "|" between them, such as "0|3|11" for balls and "(0,1,-1.2)|(0.35,1,0.5)" for
/// places.
/// </summary>
public static class LayoutText
{
    private const char Separator = '|';

    /// <summary>The entries of a list; none for an empty text.</summary>
    public static string[] Split(string? text) => string.IsNullOrEmpty(text) ? [] : text.Split(Separator);

    public static string Join(IEnumerable<string> entries) => string.Join(Separator, entries);

    /// <exception cref="FormatException">An entry has fewer than three numbers.</exception>
    public static Vector3[] Positions(string? text) => [.. Split(text).Select(Position)];

    /// <summary>A place from the first three numbers of a text, with or without brackets; zero for an empty one.</summary>
    /// <exception cref="FormatException">There are fewer than three numbers.</exception>
    public static Vector3 Position(string? text)
    {
        if (string.IsNullOrEmpty(text)) return Vector3.Zero;
        string[] parts = text.Trim('(', ')').Split(',');
        return parts.Length >= 3
            ? new(Number(parts[0]), Number(parts[1]), Number(parts[2]))
            : throw new FormatException($"'{text}' is no place: it takes three numbers.");
    }

    /// <summary>A place on the table, to the hundredth; how high it lies is the table's matter.</summary>
    public static string Write(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"({place.X:0.00},1,{place.Z:0.00})");

    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
