namespace Engine;

/// <summary>Something that people wrote for the game cannot be read; it says where and why.</summary>
public sealed class ContentException(string file, int line, string problem) : FormatException($"{file}({line}): {problem}")
{
    public string File { get; } = file;

    /// <summary>From 1 on.</summary>
    public int Line { get; } = line;

    public string Problem { get; } = problem;
}
