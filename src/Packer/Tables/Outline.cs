using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Packer.Reading;

namespace Packer.Tables;

/// <summary>
/// A billiard table as its file in <c>tables</c> tells it: points (x, z) about its middle, x up the screen. The physics are
/// built from it, its picture is drawn from it, and its row in the game's list is made from it.
/// </summary>
internal sealed class Outline
{
    private const int PixelsPerUnit = 144, SpritePixelsPerUnit = 100;

    private Outline(ContentFile file) => Id = file.Name;

    public string Id { get; }

    public Vector3 Position { get; private set; }

    /// <summary>Where balls of a random level may lie.</summary>
    public List<Vector2> Rack { get; } = [];

    /// <summary>Null when a line cannot be understood; it is told then.</summary>
    public static Outline? Read(ContentFile file, Mistakes mistakes)
    {
        var outline = new Outline(file);
        int before = mistakes.Count;
        foreach ((int number, string raw) in file.Lines)
        {
            string[] words = raw.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                outline.Take(words);
            }
            catch (FormatException)
            {
                mistakes.Add(file, number, $"'{raw.Trim()}' cannot be understood");
            }
        }
        return mistakes.Count == before ? outline : null;
    }

    /// <summary>Its row in the game's list of tables.</summary>
    public JsonObject Row => new()
    {
        ["id"] = $"Tarvolin_taiqiuzhuo_{Id}",
        ["tablePos"] = Text(Position), ["tableScale"] = Text(Vector3.One),
        ["TextureName"] = $"table-{Id}", ["AtlasName"] = "",
        ["TtePos"] = Text(Position), ["TteRot"] = Text(Vector3.Zero), ["TteScale"] = Text(new((float)SpritePixelsPerUnit / PixelsPerUnit)),
        ["tablepath"] = "",
        ["BallsPos"] = string.Join('|', Rack.Select(place => Text(new(place.X, 1, place.Y)))),
    };

    private void Take(string[] words)
    {
        switch (words[0])
        {
            case "position": Position = new(Number(words[1]), Number(words[2]), Number(words[3])); break;
            case "rack": Rack.AddRange(words.Skip(1).Select(Point)); break;
        }
    }

    private static Vector2 Point(string text) => text.Split(',') is [var x, var z] ? new(Number(x), Number(z)) : throw new FormatException();

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static string Text(Vector3 vector) => string.Create(CultureInfo.InvariantCulture, $"({vector.X:0.####},{vector.Y:0.####},{vector.Z:0.####})");
}
