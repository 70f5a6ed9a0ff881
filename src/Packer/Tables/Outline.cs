using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Packer.Reading;

namespace Packer.Tables;

/// <param name="IsLively">It throws balls back: a bumper.</param>
internal readonly record struct Post(Point Place, double Radius, bool IsLively);

/// <summary>Where balls fall.</summary>
/// <param name="Mouths">One, or several in a row for a wide one, or all round a hole.</param>
/// <param name="IsHole">It lies in the cloth, not behind the cushions.</param>
internal sealed record Pocket(Point Place, Point[] Mouths, double Radius, bool IsHole)
{
    /// <summary>How far it reaches from each of its mouths; those of a hole stand within it.</summary>
    public double Rim => IsHole ? Radius - Point.Distance(Place, Mouths[0]) : Radius;
}

/// <summary>
/// A billiard table as its file in <c>tables</c> tells it: the physics are built from it, its picture is drawn from it, and
/// its row in the game's list is made from it. The file has points (x, z) in units about the table's middle, x up the
/// screen; here they are pixels of the screen about the same middle.
/// </summary>
internal sealed class Outline
{
    /// <summary>Pixels a unit: all tables are shown in one scale.</summary>
    public const double Scale = 144;

    /// <summary>So far the walls of the physics stand behind the noses of the cushions.</summary>
    private const double WallBehindNose = 0.38 * Scale;

    private const float SpritePixelsPerUnit = 100;

    private static readonly string[] Unseen = ["position", "wall", "scoring"];

    private readonly List<Point> walls = [];
    private readonly List<List<Point>> mouths = [];
    private Vector3 position;

    private Outline(ContentFile file) => File = file;

    public ContentFile File { get; }

    public string Id => File.Name;

    /// <summary>What the game calls the table.</summary>
    public string TemplateName => $"Tarvolin_taiqiuzhuo_{Id}";

    public List<Point[]> Cloth { get; } = [];

    /// <summary>Each from one end of its nose to the other, then along its back.</summary>
    public List<Point[]> Cushions { get; } = [];

    public List<Point[]> Blocks { get; } = [];

    public List<Post> Posts { get; } = [];

    /// <summary>Where balls of a random level may lie, in units.</summary>
    public List<Vector2> Rack { get; } = [];

    public IReadOnlyList<Pocket> Pockets { get; private set; } = [];

    /// <summary>The noses in one line, across the pockets.</summary>
    public Point[] Nose { get; private set; } = [];

    /// <summary>Its row in the game's list of tables.</summary>
    public JsonObject Row => new()
    {
        ["id"] = TemplateName,
        ["tablePos"] = Text(position), ["tableScale"] = Text(Vector3.One),
        ["TextureName"] = $"table-{Id}", ["AtlasName"] = "",
        ["TtePos"] = Text(position), ["TteRot"] = Text(Vector3.Zero), ["TteScale"] = Text(new(SpritePixelsPerUnit / (float)Scale)),
        ["tablepath"] = "",
        ["BallsPos"] = string.Join('|', Rack.Select(place => Text(new(place.X, 1, place.Y)))),
    };

    /// <summary>Null when something in the file cannot be understood; it is told then.</summary>
    public static Outline? Read(ContentFile file, Mistakes mistakes)
    {
        var outline = new Outline(file);
        bool isSound = true;
        foreach ((int number, string[] words) in TableLines.Of(file))
        {
            if (outline.Take(words[0], words[1..])) continue;
            mistakes.Add(file, number, $"'{string.Join(' ', words)}' cannot be understood");
            isSound = false;
        }
        if (isSound && outline.walls.Count < 3) mistakes.Add(file, 1, "a table has walls all round");
        else if (isSound) outline.Finish();
        return isSound && outline.Nose.Length > 0 ? outline : null;
    }

    private bool Take(string what, string[] values)
    {
        try
        {
            Point[] points = what is "name" or "position" or "scoring"
                ? []
                : [.. values.Where(value => value.Contains(',')).Select(OnScreen)];
            switch (what)
            {
                case "name": break;
                case "position": position = new(Number(values[0]), Number(values[1]), Number(values[2])); break;
                case "cloth": Cloth.Add(points); break;
                case "cushion": Cushions.Add(points); break;
                case "block": Blocks.Add(Ring.Clockwise(points)); break;
                case "post" or "bumper": Posts.Add(new(points[0], Number(values[1]) * Scale, what == "bumper")); break;
                case "wall": walls.Add(points[0]); break;
                case "pocket": mouths.Add([]); break;
                case "mouth": mouths[^1].Add(points[0]); break;
                case "rack": Rack.AddRange(values.Select(InWorld)); break;
                default: return Unseen.Contains(what);
            }
            return true;
        }
        catch (Exception error) when (error is FormatException or IndexOutOfRangeException or ArgumentOutOfRangeException)
        {
            return false;
        }
    }

    private void Finish()
    {
        Nose = Ring.Clockwise([.. walls]).Wider(-WallBehindNose);
        Pockets = [.. mouths.Select(Dig)];
    }

    private Pocket Dig(List<Point> mouths)
    {
        var place = new Point(mouths.Average(mouth => mouth.X), mouths.Average(mouth => mouth.Y));
        if (mouths.Count <= 3)
            return new(place, [.. mouths], (Nose.Any(nose => Point.Distance(nose, place) < 0.5 * Scale) ? 0.375 : 0.335) * Scale, false);
        // a hole is as wide as the cloth leaves it: a circle between the corners and the middles of its many sides
        double corner = Cloth.SelectMany(piece => piece).Min(point => Point.Distance(point, place));
        double side = Cloth.SelectMany(piece => piece.Select((point, i) => Point.Between(point, piece.After(i), 0.5)))
            .Min(point => Point.Distance(point, place));
        return new(place, [.. mouths], (corner + side) / 2, true);
    }

    private static Vector2 InWorld(string text) =>
        text.Split(',') is [var x, var z] ? new(Number(x), Number(z)) : throw new FormatException();

    private static Point OnScreen(string text) => InWorld(text) is var place ? new(-place.Y * Scale, -place.X * Scale) : default;

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static string Text(Vector3 vector) =>
        string.Create(CultureInfo.InvariantCulture, $"({vector.X:0.####},{vector.Y:0.####},{vector.Z:0.####})");
}
