namespace GameFramework;

/// <summary>Takes names out of paths. "None" is null, also for an empty path.</summary>
public static class FilePathHelper
{
    /// <summary>The ending after the last point; of a name without one, all but its first two characters.</summary>
    public static string? GetExName(string? path) => StringTools.GetFirstMatch(path, @"(?<=[^\\/]{2})[^.\\/]+\z");

    /// <summary>The last name of a path; none when there is only a name.</summary>
    public static string? GetFileName(string? path)
    {
        if (string.IsNullOrEmpty(path)) return null;
        int separator = path.LastIndexOf(path.Contains('\\') ? '\\' : '/');
        return separator < 0 || separator == path.Length - 1 ? null : path[(separator + 1)..];
    }

    /// <summary>What comes before the first point.</summary>
    public static string? RemoveExName(string? text) =>
        string.IsNullOrEmpty(text) ? null : StringTools.GetFirstMatch(text, @"[^.]+(?=\.)") ?? text;

    /// <summary>The last name of a path with backslashes, when it has no ending.</summary>
    public static string? GetPackName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^.\\]+\z");

    /// <summary>The first name with an ending in a path with backslashes, without the ending.</summary>
    public static string? GetTableName(string? path) => StringTools.GetFirstMatch(path, @"(?<=\\)[^.\\]+(?=\.)");
}
