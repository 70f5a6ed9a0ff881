using System.Globalization;
using System.Numerics;

namespace NewVelk;

/// <summary>A page of facts about the running game. They are read anew every frame.</summary>
public abstract class FactsWindow : ScrollableDebuggerWindowBase
{
    /// <summary>For facts of which this machine tells nothing.</summary>
    protected const string Unknown = "Unknown";

    /// <summary>A title, and below it a row for each fact.</summary>
    protected static void Facts(string title, params ReadOnlySpan<(string Name, object? Value)> rows)
    {
        Gui.Label($"<b>{title}</b>");
        using (Gui.Box()) Rows(rows);
    }

    protected static void Rows(params ReadOnlySpan<(string Name, object? Value)> rows)
    {
        foreach ((string name, object? value) in rows) DrawRow(name, Write(value));
    }

    internal static string Write(object? value) => value switch
    {
        Vector2 at => Format($"({at.X:F1}, {at.Y:F1})"),
        Vector3 at => Format($"({at.X:F1}, {at.Y:F1}, {at.Z:F1})"),
        Rect area => Format($"(x:{area.X:F2}, y:{area.Y:F2}, width:{area.Width:F2}, height:{area.Height:F2})"),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => $"{value}",
    };

    /// <summary>A text with its numbers as everywhere on these pages.</summary>
    protected static string Format(FormattableString text) => FormattableString.Invariant(text);

    /// <summary>Several values in one row.</summary>
    protected static string List<T>(IEnumerable<T> values, Func<T, string> write) => string.Join("; ", values.Select(write));
}
