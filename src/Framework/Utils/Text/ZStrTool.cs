namespace GameFramework;

public static class ZStrTool
{
    public static string Append(params string?[] texts) => string.Concat(texts);

    /// <summary>Writes values into the log, with strokes between them.</summary>
    public static void Log(params object?[] values) => CLog.Log("Log* " + string.Join(" / ", values));
}
