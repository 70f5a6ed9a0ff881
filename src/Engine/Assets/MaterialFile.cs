using System.Numerics;
using System.Xml.Linq;
using Engine.Rendering;
using Engine.Templates;

namespace Engine.Assets;

/// <summary>
/// Reads a material: <c>&lt;material shader="Light" blend="additive" texture="Cloth" _Bright="0.4" /&gt;</c>. Whatever is no
/// member is a value for the shader: up to four numbers, or a colour.
/// </summary>
internal static class MaterialFile
{
    public static Material Read(AssetFile file)
    {
        XElement element = ContentXml.Parse(file.Name, file.Text);
        var values = new ValueReader(file.Words);
        var material = new Material(element.Attribute("shader")?.Value ?? Shaders.Plain);
        foreach (XAttribute attribute in element.Attributes())
            switch (attribute.Name.LocalName)
            {
                case "shader": break;
                case "blend": material.Blend = Enum.Parse<Blend>(attribute.Value, ignoreCase: true); break;
                case "texture": file.Refer<Texture>(attribute.Value, texture => material.Texture = texture); break;
                default: material.Set(attribute.Name.LocalName, Value(attribute.Value)); break;
            }
        return material;

        Vector4 Value(string text)
        {
            if (text[0] == '#' || char.IsLetter(text[0])) return values.ReadColor(text) is var c ? new(c.R, c.G, c.B, c.A) : default;
            float[] numbers = Array.ConvertAll(ValueReader.Split(text), ValueReader.Number);
            Array.Resize(ref numbers, 4);
            return new(numbers);
        }
    }
}
