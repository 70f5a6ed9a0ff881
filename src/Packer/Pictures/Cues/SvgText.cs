using System.Globalization;
using System.Text;

namespace Packer.Pictures.Cues;

/// <summary>An SVG that is being written: paths in their order, and each gradient or form once.</summary>
internal sealed class SvgText
{
    private readonly StringBuilder body = new(), definitions = new();
    private readonly Dictionary<string, string> ids = [];

    public static string Number(double value) => Math.Round(value, 2).ToString("0.##", CultureInfo.InvariantCulture);

    /// <summary>A fill that changes from top to bottom.</summary>
    /// <param name="stops">"place colour opacity; …"</param>
    public string Down(string stops) => Define("linearGradient", "x1=\"0\" y1=\"0\" x2=\"0\" y2=\"1\"", Stops(stops));

    /// <summary>A fill that changes from left to right.</summary>
    /// <inheritdoc cref="Down"/>
    public string Across(string stops) => Define("linearGradient", "x1=\"0\" y1=\"0\" x2=\"1\" y2=\"0\"", Stops(stops));

    public void Path(string way, string fill, string more = "") => body.Append($"<path d=\"{way}\" fill=\"{fill}\" {more}/>\n");

    public void Group(string attributes, Action inside)
    {
        body.Append($"<g {attributes}>\n");
        inside();
        body.Append("</g>\n");
    }

    /// <summary>Shows what is drawn inside only within a form.</summary>
    public void Cut(string way, Action inside) => Group($"clip-path=\"{Define("clipPath", "", $"<path d=\"{way}\"/>")}\"", inside);

    /// <summary>Attributes that make something soft.</summary>
    /// <param name="margin">How far that reaches beyond it, in shares of its size.</param>
    public string Blur(double radius, double margin)
    {
        (string start, string size) = (Number(-margin), Number(1 + 2 * margin));
        string area = $"x=\"{start}\" y=\"{start}\" width=\"{size}\" height=\"{size}\" color-interpolation-filters=\"sRGB\"";
        return $"filter=\"{Define("filter", area, $"<feGaussianBlur stdDeviation=\"{Number(radius)}\"/>")}\"";
    }

    public string Finish(double left, double top, double width, double height)
    {
        string box = $"{Number(left)} {Number(top)} {Number(width)} {Number(height)}";
        return $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"{box}\">\n<defs>\n{definitions}</defs>\n{body}</svg>\n";
    }

    private static string Stops(string stops) => string.Concat(stops.Split(';', StringSplitOptions.TrimEntries).Select(static stop =>
    {
        string[] words = stop.Split(' ');
        return $"<stop offset=\"{words[0]}\" stop-color=\"{words[1]}\"{(words.Length > 2 ? $" stop-opacity=\"{words[2]}\"" : "")}/>";
    }));

    private string Define(string tag, string attributes, string inside)
    {
        string key = $"{tag} {attributes} {inside}";
        if (!ids.TryGetValue(key, out string? id))
        {
            ids[key] = id = $"d{ids.Count}";
            definitions.Append($"<{tag} id=\"{id}\" {attributes}>{inside}</{tag}>\n");
        }
        return $"url(#{id})";
    }
}
