using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;

namespace Velk.Desktop.Demo;

/// <summary>A table with a full rack that the mouse plays, for trying how balls run and how they look.</summary>
internal static class DemoTable
{
    public const float ClothHeight = -1, BallRadius = 0.175f;

    /// <summary>Of the pictures and of the screen, for one unit of the world.</summary>
    public const float PixelsPerUnit = 144;

    public const int BallLayer = 8, CushionLayer = 9;

    /// <summary>Straight down, with the table's long side up the screen.</summary>
    public static readonly Quaternion Down = Angles.Look(-Vector3.UnitY, Vector3.UnitX);

    private static readonly PhysicsMaterial Cloth = new() { Friction = 0.34f, BounceCombine = Combine.Minimum };
    private static readonly PhysicsMaterial Cushion = new() { Friction = 0.2f, Bounciness = 0.6f };
    private static readonly PhysicsMaterial Wall = new() { Friction = 0.2f, BounceCombine = Combine.Minimum };

    public static void Build(GameHost game)
    {
        game.Enter();
        game.Clock.Scale = 2;
        AddCamera();
        AddPicture("Table", "table.webp", 490, 824, -10);
        using (var reader = new StreamReader(ProgramFiles.Open("table.txt")))
            while (reader.ReadLine() is { } line) AddPart(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));

        var balls = new List<DemoBall>();
        foreach (Vector2 place in Rack()) balls.Add(DemoBall.Create(balls.Count, place));
        new SceneObject("Player").Add<DemoPlayer>().Balls = balls;
    }

    /// <summary>A flat picture on the table.</summary>
    /// <param name="x">Its pivot in pixels, from the upper left corner.</param>
    public static SpriteRenderer AddPicture(string name, string file, float x, float y, int order)
    {
        var picture = new SceneObject(name);
        picture.Transform.Position = new(0, ClothHeight, 0);
        picture.Transform.Rotation = Down;
        SpriteRenderer renderer = picture.Add<SpriteRenderer>();
        Texture texture = ProgramFiles.Picture(file);
        renderer.Sprite = new(texture) { Pivot = new(x / texture.Width, 1 - y / texture.Height), UnitsPerWorldUnit = PixelsPerUnit };
        renderer.SortingOrder = order;
        return renderer;
    }

    private static void AddCamera()
    {
        var eye = new SceneObject("Camera") { Tag = "MainCamera" };
        eye.Transform.Position = new(0, 10, 0);
        eye.Transform.Rotation = Down;
        Camera camera = eye.Add<Camera>();
        (camera.IsOrthographic, camera.Background) = (true, Color.Hex("0F2A35"));
        Fit();
        eye.Game.Screen.Resized += Fit;

        void Fit() => camera.HalfHeight = eye.Game.Screen.Height / 2 / PixelsPerUnit;
    }

    private static void AddPart(string[] words)
    {
        if (words is not [var kind, ..]) return;
        if (kind is "cloth") AddPrism(words, ClothHeight - 0.5f, ClothHeight, 0, Cloth);
        if (kind is "cushion") AddPrism(words, ClothHeight - 0.5f, ClothHeight + 0.7f, CushionLayer, Cushion);
        if (kind is "wall") AddPrism(words, ClothHeight - 3, ClothHeight + 2, CushionLayer, Wall);
        if (kind is "mouth")
        {
            SphereCollider mouth = new SceneObject("Mouth").Add<SphereCollider>();
            Vector2 place = Point(words[1]);
            mouth.Transform.Position = new(place.X, ClothHeight + 0.174f, place.Y);
            (mouth.Radius, mouth.IsTrigger) = (0.02f, true);
        }
    }

    private static void AddPrism(string[] words, float bottom, float top, int layer, PhysicsMaterial material)
    {
        PrismCollider part = new SceneObject(words[0]) { Layer = layer }.Add<PrismCollider>();
        (part.Outline, part.Bottom, part.Top, part.Material) = (Array.ConvertAll(words[1..], Point), bottom, top, material);
    }

    private static Vector2 Point(string word)
    {
        string[] parts = word.Split(',');
        return new(float.Parse(parts[0], CultureInfo.InvariantCulture), float.Parse(parts[1], CultureInfo.InvariantCulture));
    }

    private static IEnumerable<Vector2> Rack()
    {
        yield return new(-2.5f, 0);
        for (int row = 0; row < 5; row++)
            for (int i = 0; i <= row; i++)
                yield return new(2 + row * 1.7325f * BallRadius, (row - 2 * i) * BallRadius * 1.0005f);
    }
}
