using System.Globalization;
using System.Numerics;
using System.Xml;

namespace Packer.Pictures;

/// <summary>An SVG's size in screen units, and where its anchor, the point (0, 0) of its viewBox, lies from the upper left.</summary>
internal readonly record struct SvgFrame(Vector2 Size, Vector2 Anchor)
{
    /// <exception cref="XmlException">It is not well formed.</exception>
    /// <exception cref="FormatException">It does not say how large it is.</exception>
    public static SvgFrame Read(string svg)
    {
        using XmlReader reader = XmlReader.Create(new StringReader(svg));
        reader.MoveToContent();
        string[] box = reader.GetAttribute("viewBox")?.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) ?? [];
        while (reader.Read()) { }
        float[] numbers = Array.ConvertAll(box, number => float.Parse(number, CultureInfo.InvariantCulture));
        return numbers is [var x, var y, > 0 and var width, > 0 and var height]
            ? new(new(width, height), new(-x, -y))
            : throw new FormatException("a picture has a viewBox of four numbers, the last two above 0");
    }
}
