using System.Globalization;
using System.Numerics;
using System.Xml;

namespace Packer.Pictures;

/// <summary>An SVG's size in screen units, and where its anchor, the point (0, 0) of its viewBox, lies from the upper left.</summary>
internal readonly record struct SvgFrame(Vector2 Size, Vector2 Anchor)
{
    /// <exception cref="FormatException">It is no XML, or has no viewBox.</exception>
    public static SvgFrame Read(string svg)
    {
        try
        {
            using XmlReader reader = XmlReader.Create(new StringReader(svg));
            reader.MoveToContent();
            string box = reader.GetAttribute("viewBox") ?? throw new FormatException("the picture has no viewBox");
            return Array.ConvertAll(box.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries), number => float.Parse(number, CultureInfo.InvariantCulture)) is [var x, var y, > 0 and var width, > 0 and var height]
                ? new(new(width, height), new(-x, -y))
                : throw new FormatException("a viewBox has four numbers, the last two above 0");
        }
        catch (XmlException error)
        {
            throw new FormatException(error.Message);
        }
    }
}
