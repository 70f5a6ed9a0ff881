using System.Globalization;
using System.Xml.Linq;

namespace Packer.Tables;

/// <summary>
/// The table that balls meet, made from its file: heights count from the cloth. Pockets, posts and bumpers are templates of the
/// folder <c>templates/Table</c>, put where the file says.
/// </summary>
internal static class TableTemplate
{
    private const string Edge = "GameNPC2", Place = "Enemy5";

    /// <summary>So little below the cloth a ball is potted: else one that is wedged beside a pocket would hang there.</summary>
    private const float ScoringTop = -0.01f;

    private const float ScoringDepth = 0.69f, ScoringMiddle = ScoringTop - ScoringDepth / 2;
    private const float MouthHeight = 0.174f;

    /// <summary>A pocket with several mouths is a wide one; with more than these it is a hole in the cloth.</summary>
    private const int MostMouthsOfGoal = 3;

    private readonly record struct Spot(float X, float Z)
    {
        public static Spot Read(string word) => word.Split(',') is [var x, var z] ? new(Number(x), Number(z)) : default;
    }

    private readonly record struct Surface(float Friction, float Bounciness)
    {
        /// <summary>What does not throw a ball back takes its bounce from it as well.</summary>
        public XElement Material => new("material",
            new XAttribute("friction", Text(Friction)), new XAttribute("bounciness", Text(Bounciness)),
            Bounciness == 0 ? new XAttribute("bounceCombine", "minimum") : null);
    }

    public static string PathOf(Outline table) => $"Table/{table.TemplateName}";

    public static (string Path, string Xml) Of(Outline table)
    {
        var root = new XElement("object");
        root.Add(Solid("Floor", null, new(0.2f, 0), "BoxCollider", new("size", "24 1 12"), new("center", "0 -1.6 0")));
        var pockets = new List<XElement>();
        Spot middle = default;
        string post = table.Pockets.Count > 0 ? "Table/Post" : "Table/Pillar";
        foreach ((_, string[] words) in TableLines.Of(table.File))
        {
            switch (words[0])
            {
                case "cloth":
                    root.Add(Prism("Cloth", null, words, -0.5f, 0, new(0.34f, 0)));
                    root.Add(Prism("Surface", Place, words, -0.3f, -0.2f, new(0.34f, 0)));
                    break;
                case "cushion" or "block": root.Add(Prism("Cushion", Edge, words, -0.5f, 0.7f, new(0.2f, 0.6f))); break;
                case "wall": root.Add(Prism("Wall", Edge, words, -3, 2, new(0.2f, 0))); break;
                case "post": root.Add(Use(post, Spot.Read(words[1]), 0, new XAttribute("radius", words[2]))); break;
                case "bumper": root.Add(Use("Table/Bumper", Spot.Read(words[1]), 0, new XAttribute("radius", words[2]))); break;
                case "pocket":
                    middle = Spot.Read(words[1]);
                    pockets.Add(Use("Table/Pocket", middle, ScoringMiddle, new XAttribute("KuDaiNum", pockets.Count + 1)));
                    break;
                case "scoring": pockets[^1].Add(new XAttribute("BoxCollider.size", $"{words[2]} {Text(ScoringDepth)} {words[3]}")); break;
                case "mouth":
                    Spot mouth = Spot.Read(words[1]);
                    var rim = new XAttribute("Rim", Text((float)(table.Pockets[pockets.Count - 1].Rim / Outline.Scale)));
                    pockets[^1].Add(Use("Table/Mouth", new(mouth.X - middle.X, mouth.Z - middle.Z), MouthHeight - ScoringMiddle, rim));
                    break;
            }
        }
        foreach (XElement wide in pockets.Where(static pocket => pocket.Elements().Count() is > 1 and <= MostMouthsOfGoal))
            wide.Add(new XElement("set", new XAttribute("path", "Glow"), new XAttribute("sprite", "table/goal-lit")));
        root.Add(pockets);
        return (PathOf(table), root.ToString());
    }

    private static XElement Prism(string name, string? layer, string[] words, float bottom, float top, Surface surface)
    {
        string outline = string.Join(", ", words[1..].Select(static point => point.Replace(',', ' ')));
        return Solid(name, layer, surface, "PrismCollider", new("bottom", Text(bottom)), new("top", Text(top)), new("outline", outline));
    }

    private static XElement Solid(string name, string? layer, Surface surface, string collider, params XAttribute[] values) => new("object",
        new XAttribute("name", name), layer == null ? null : new XAttribute("layer", layer),
        new XElement(collider, values, surface.Material));

    private static XElement Use(string template, Spot at, float height, XAttribute? more = null) => new("use",
        new XAttribute("template", template), new XAttribute("at", $"{Text(at.X)} {Text(height)} {Text(at.Z)}"), more);

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static string Text(float number) => number.ToString("0.####", CultureInfo.InvariantCulture);
}
