namespace Engine.Templates;

/// <param name="Line">From 1; 0 when it concerns the whole file.</param>
public readonly record struct Mistake(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}

/// <summary>A template that cannot be built, with everything that is wrong in it.</summary>
public sealed class TemplateException(IReadOnlyList<Mistake> mistakes) : Exception(string.Join('\n', mistakes))
{
    public IReadOnlyList<Mistake> Mistakes { get; } = mistakes;
}
