namespace Engine;

/// <param name="Line">From 1; 0 when it concerns the whole file.</param>
public readonly record struct Mistake(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}

/// <summary>Something that people wrote for the game cannot be read; it tells everything that is wrong, and where.</summary>
public sealed class ContentException(IReadOnlyList<Mistake> mistakes) : FormatException(string.Join('\n', mistakes))
{
    public ContentException(string file, int line, string problem) : this([new(file, line, problem)]) { }

    public IReadOnlyList<Mistake> Mistakes { get; } = mistakes;
}
