using System.Globalization;

namespace Engine.Text;

/// <summary>Characters of one style, without the marks around them.</summary>
public readonly record struct TextPart(int Start, int End, TextStyle Style);

/// <summary>
/// Reads the marks &lt;b&gt;, &lt;i&gt;, &lt;size=30&gt; and &lt;color=#RRGGBB&gt; and what closes them. They nest; one that
/// stays open holds to the end. Whatever else stands between such brackets is text.
/// </summary>
public static class TextMarks
{
    private enum MarkKind { None, Bold, Italic, Size, Color }

    private readonly record struct Mark(MarkKind Kind, bool Closes, float Size = 0, uint Color = 0);

    /// <summary>Adds the parts of a text in their order.</summary>
    public static void Read(in TextRequest request, List<TextPart> parts)
    {
        string text = request.Text;
        TextStyle plain = new(request.IsBold, request.IsItalic), style = plain;
        if (!request.IsRich || !text.Contains('<'))
        {
            if (text.Length > 0) parts.Add(new(0, text.Length, plain));
            return;
        }

        List<Mark> open = [];
        int start = 0;
        for (int at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at))
        {
            int end = text.IndexOf('>', at);
            if (end < 0) break;
            if (TryRead(text.AsSpan(at + 1, end - at - 1), out Mark mark) && Apply(mark, open))
            {
                if (at > start) parts.Add(new(start, at, style));
                style = plain;
                foreach (Mark each in open) style = With(style, each);
                start = at = end + 1;
            }
            else
            {
                at++;
            }
        }
        if (start < text.Length) parts.Add(new(start, text.Length, style));
    }

    private static bool TryRead(ReadOnlySpan<char> inside, out Mark mark)
    {
        mark = default;
        bool closes = inside.StartsWith("/");
        if (closes) inside = inside[1..];
        int equals = inside.IndexOf('=');
        ReadOnlySpan<char> value = equals < 0 ? "" : inside[(equals + 1)..];
        MarkKind kind = (equals < 0 ? inside : inside[..equals]) switch
        {
            "b" => MarkKind.Bold,
            "i" => MarkKind.Italic,
            "size" => MarkKind.Size,
            "color" => MarkKind.Color,
            _ => MarkKind.None,
        };
        mark = new(kind, closes);
        if (kind == MarkKind.None) return false;
        if (closes || kind is MarkKind.Bold or MarkKind.Italic) return equals < 0;

        if (kind == MarkKind.Size)
        {
            bool isNumber = float.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float size);
            mark = mark with { Size = size };
            return isNumber && size > 0;
        }
        bool isColor = Color.TryHex(value, out Color color);
        mark = mark with { Color = color.Packed };
        return isColor && value[0] == '#';
    }

    private static bool Apply(Mark mark, List<Mark> open)
    {
        if (!mark.Closes)
        {
            open.Add(mark);
            return true;
        }
        int opened = open.FindLastIndex(other => other.Kind == mark.Kind);
        if (opened >= 0) open.RemoveAt(opened);
        return opened >= 0;
    }

    private static TextStyle With(TextStyle style, Mark mark) => mark.Kind switch
    {
        MarkKind.Bold => style with { IsBold = true },
        MarkKind.Italic => style with { IsItalic = true },
        MarkKind.Size => style with { Size = mark.Size },
        _ => style with { Color = mark.Color },
    };
}
