namespace Engine.Text;

/// <summary>The families to set a text in, in order of preference: the first one on the machine that has a letter gives it.</summary>
public sealed class Font(params IReadOnlyList<string> families) : Thing
{
    public IReadOnlyList<string> Families { get; } = families;

    /// <summary>Reads families, one a line, and perhaps the line "language: ja".</summary>
    public static Font Read(string text)
    {
        const string mark = "language:";
        string[] lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        string? language = Array.Find(lines, static line => line.StartsWith(mark));
        return new([.. lines.Where(line => line != language)]) { Language = language?[mark.Length..].Trim() ?? "" };
    }

    /// <summary>
    /// The language of its texts, such as "ja", "ko", "zh-CN" or "zh-TW": it decides which form a letter takes that
    /// several of them write differently, and which other font steps in.
    /// </summary>
    public string Language { get; init; } = "";
}
