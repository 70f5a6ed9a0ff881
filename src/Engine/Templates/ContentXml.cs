using System.Xml;
using System.Xml.Linq;

namespace Engine.Templates;

internal static class ContentXml
{
    /// <summary>The root element of a file, whose parts know their lines.</summary>
    /// <exception cref="ContentException">It is not well formed.</exception>
    public static XElement Parse(string file, string xml)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(xml), new() { DtdProcessing = DtdProcessing.Prohibit, IgnoreWhitespace = true });
            return XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException error)
        {
            throw new ContentException(file, error.LineNumber, error.Message);
        }
    }

    public static int LineOf(XObject at) => ((IXmlLineInfo)at).LineNumber;
}
