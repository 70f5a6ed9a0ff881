using System.Collections.Concurrent;
using Engine;

namespace Packer.Reading;

/// <summary>What is wrong in the content, each with its place, gathered from all threads so that one run tells everything.</summary>
internal sealed class Mistakes
{
    private readonly ConcurrentDictionary<(string File, int Line, string Text), byte> all = [];

    public int Count => all.Count;

    public void Add(ContentFile file, int line, string text) => Add(file.FullPath, line, text);

    public void Add(string file, int line, string text) => all.TryAdd((file, Math.Max(line, 1), text), 0);

    /// <summary>What <paramref name="read"/> gives; null when it finds something wrong, which is told then.</summary>
    public T? Try<T>(Func<T> read) where T : class
    {
        try
        {
            return read();
        }
        catch (ContentException error)
        {
            foreach (Mistake mistake in error.Mistakes) Add(mistake.File, mistake.Line, mistake.Text);
        }
        return null;
    }

    /// <summary>One line for each, in the form that a build takes for an error.</summary>
    public IEnumerable<string> Lines =>
        all.Keys.OrderBy(mistake => mistake.File, StringComparer.Ordinal).ThenBy(mistake => mistake.Line)
            .ThenBy(mistake => mistake.Text, StringComparer.Ordinal)
            .Select(mistake => $"{mistake.File}({mistake.Line}): error CONTENT: {mistake.Text}");
}
