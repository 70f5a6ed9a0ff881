using System.Numerics;
using Engine.Rendering;
using Engine.UI;

namespace Engine.Tests.UI;

public sealed class GraphicTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_sliced_image_keeps_its_borders()
    {
        Image image = stage.PutImage("panel", 0, 0, 200, 100);
        image.Sprite = Frame();
        Mesh mesh = Build(image);
        Assert.Equal(36, mesh.VertexCount);
        Assert.Equal([-100, -90, 80, 100], Steps(mesh, vertex => vertex.Position.X));
        Assert.Equal([-50, -45, 35, 50], Steps(mesh, vertex => vertex.Position.Y));
        Assert.Equal([0.25f, 0.375f, 0.5f, 0.75f], Steps(mesh, vertex => vertex.Uv.X));

        image.FillsCenter = false;
        Assert.Equal(32, Build(image).VertexCount);
        image.Layout.SizeDelta = new(15, 100); // too narrow for borders of 10 and 20
        Assert.Equal([-7.5f, -2.5f, 7.5f], Steps(Build(image), vertex => vertex.Position.X));
    }

    [Fact]
    public void A_tiled_image_repeats_its_middle()
    {
        Image image = stage.PutImage("panel", 0, 0, 10 + 10 + 10 + 5 + 20, 5 + 20 + 15);
        (image.Sprite, image.Kind) = (Frame(), ImageKind.Tiled);
        Mesh mesh = Build(image);
        Assert.Equal([-27.5f, -17.5f, -7.5f, 2.5f, 7.5f, 27.5f], Steps(mesh, vertex => vertex.Position.X));
        Assert.Equal(55 * 40, Area(mesh), 0.01f);
    }

    public static TheoryData<FillMethod, FillOrigin, bool, float, float, float, float> Fills => new()
    {
        // how it fills, from where, clockwise, how much of it; share of the area; a point that is covered
        { FillMethod.Horizontal, FillOrigin.Left, true, 0.25f, 0.25f, 0.1f, 0.9f },
        { FillMethod.Horizontal, FillOrigin.Right, true, 0.25f, 0.25f, 0.9f, 0.9f },
        { FillMethod.Vertical, FillOrigin.Bottom, true, 0.5f, 0.5f, 0.9f, 0.1f },
        { FillMethod.Vertical, FillOrigin.Top, true, 0.5f, 0.5f, 0.9f, 0.9f },
        { FillMethod.Radial360, FillOrigin.Top, true, 0.25f, 0.25f, 0.9f, 0.9f },
        { FillMethod.Radial360, FillOrigin.Top, false, 0.25f, 0.25f, 0.1f, 0.9f },
        { FillMethod.Radial360, FillOrigin.Left, true, 0.75f, 0.75f, 0.9f, 0.1f },
        { FillMethod.Radial360, FillOrigin.Bottom, false, 0.375f, 0.375f, 0.9f, 0.6f },
        { FillMethod.Radial180, FillOrigin.Bottom, true, 0.5f, 0.5f, 0.1f, 0.5f },
        { FillMethod.Radial180, FillOrigin.Bottom, false, 0.5f, 0.5f, 0.9f, 0.5f },
        { FillMethod.Radial180, FillOrigin.Left, true, 0.5f, 0.5f, 0.5f, 0.9f },
        { FillMethod.Radial180, FillOrigin.Top, true, 0.5f, 0.5f, 0.9f, 0.5f },
        { FillMethod.Radial90, FillOrigin.BottomLeft, true, 0.5f, 0.5f, 0.1f, 0.9f },
        { FillMethod.Radial90, FillOrigin.TopRight, true, 0.5f, 0.5f, 0.9f, 0.1f },
        { FillMethod.Radial90, FillOrigin.BottomRight, false, 0.5f, 0.5f, 0.9f, 0.9f },
    };

    [Theory, MemberData(nameof(Fills))]
    public void A_filled_image_shows_its_share(FillMethod method, FillOrigin origin, bool clockwise, float fill, float share, float x, float y)
    {
        Image image = stage.PutImage("clock", 0, 0, 100, 100);
        (image.Kind, image.FillMethod, image.FillOrigin, image.IsClockwise, image.Fill) = (ImageKind.Filled, method, origin, clockwise, fill);
        Mesh mesh = Build(image);
        Assert.Equal(share * 10000, Area(mesh), 1f);
        Assert.True(Covers(mesh, new(x * 100 - 50, y * 100 - 50)));
        foreach (Vertex vertex in mesh.Vertices)
            Assert.True(Vector2.Distance(vertex.Uv, new(vertex.Position.X / 100 + 0.5f, vertex.Position.Y / 100 + 0.5f)) < 1e-4f);
        image.Fill = 0;
        Assert.Equal(0, Build(image).VertexCount);
        image.Fill = 7;
        Assert.Equal(10000, Area(Build(image)), 0.1f);
    }

    [Fact]
    public void A_mesh_is_built_anew_only_when_something_changed()
    {
        Image image = stage.PutImage("image");
        int version = Build(image).Version;
        image.Layout.AnchoredPosition = new(50, 50);
        image.Color = Color.White;
        Assert.Equal(version, Build(image).Version);
        image.Layout.Pivot = Vector2.Zero;
        Assert.NotEqual(version, version = Build(image).Version);
        image.Tint = new(0.5f, 1, 1);
        image.Color = new(1, 1, 1, 0.5f);
        Assert.Equal(new Color(0.5f, 1, 1, 0.5f).Packed, Build(image).Vertices[0].Color);
    }

    [Fact]
    public void Effects_change_the_mesh_in_their_order()
    {
        Image image = stage.PutImage("image", 0, 0, 10, 10);
        image.Color = new(1, 1, 1, 0.5f);
        var shadow = image.Add<Shadow>();
        (shadow.Color, shadow.Offset) = (new(0, 0, 1), new(3, -4));
        image.Add<Outline>().Offset = new(1, 1);
        Mesh mesh = Build(image);
        Assert.Equal(4 * 2 * 5, mesh.VertexCount);
        Vertex first = mesh.Vertices[mesh.Triangles[0]], last = mesh.Vertices[mesh.Triangles[^1]];
        Assert.Equal(new(-5 + 3 + 1, 5 - 4 + 1, 0), first.Position); // the outline goes round image and shadow
        Assert.Equal(new(-5, 5, 0), last.Position);
        Assert.Equal(new Color(1, 1, 1, 0.5f).Packed, last.Color);
        shadow.Enabled = false;
        Assert.Equal(4 * 5, Build(image).VertexCount);
        image.Get<Outline>()!.Destroy();
        Assert.Equal(4, Build(image).VertexCount);
    }

    [Fact]
    public void Only_the_visible_part_of_a_picture_is_hit_when_it_says_so()
    {
        // Two pixels, the left one clear.
        var texture = new Texture(2, 1, [0, 0, 0, 0, 255, 255, 255, 255]);
        Image image = stage.PutImage("image", 0, 0, 100, 100);
        image.Sprite = new(texture) { Size = new(20, 20) };
        image.HitAlpha = 0.3f;
        Assert.Equal((false, true), (IsHit(460), IsHit(505)));
        image.Sprite = new(texture) { Size = new(20, 20), Border = new(10, 0, 10, 0) }; // borders do not stretch
        Assert.Equal((false, true), (IsHit(455), IsHit(545)));
        image.HitAlpha = 0;
        Assert.True(IsHit(455));

        bool IsHit(float x)
        {
            var hits = new List<PointerHit>();
            stage.Game.Events.FindHits(new(x, 1000), hits);
            return hits.Count > 0;
        }
    }

    [Fact]
    public void Looks_can_be_tweened_and_end_with_their_object()
    {
        Image image = stage.PutImage("image");
        image.Kind = ImageKind.Filled;
        var group = image.Add<CanvasGroup>();
        image.FadeTo(0, 1).SetEase(Ease.Linear);
        image.FillTo(0, 1).SetEase(Ease.Linear);
        group.FadeTo(0, 1).SetEase(Ease.Linear);
        stage.Hand.Wait(0.5f);
        Assert.Equal((0.5f, 0.5f, 0.5f), (MathF.Round(image.Color.A, 1), MathF.Round(image.Fill, 1), MathF.Round(group.Alpha, 1)));
        image.Object.Destroy();
        stage.Hand.Wait(1);
        Assert.Equal(0, stage.Game.Tweens.Count);
        Assert.Empty(stage.Log);
    }

    /// <summary>A sprite of 40 x 40 with borders of 10, 5, 20 and 15, in the middle of its texture.</summary>
    private static Sprite Frame() => new(new(80, 80), new Rect(20, 20, 40, 40)) { Border = new(10, 5, 20, 15) };

    private Mesh Build(Graphic graphic)
    {
        stage.Game.Step();
        return graphic.Mesh;
    }

    private static float[] Steps(Mesh mesh, Func<Vertex, float> part) => [.. mesh.Vertices.ToArray().Select(part).Distinct().Order()];

    private static float Area(Mesh mesh)
    {
        float area = 0;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
            area += Vector3.Cross(Place(i + 1) - Place(i), Place(i + 2) - Place(i)).Length() / 2;
        return area;

        Vector3 Place(int corner) => mesh.Vertices[mesh.Triangles[corner]].Position;
    }

    private static bool Covers(Mesh mesh, Vector2 point)
    {
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            float a = Side(i, i + 1), b = Side(i + 1, i + 2), c = Side(i + 2, i);
            if (a >= 0 && b >= 0 && c >= 0 || a <= 0 && b <= 0 && c <= 0) return true;
        }
        return false;

        float Side(int from, int to)
        {
            Vector3 a = mesh.Vertices[mesh.Triangles[from]].Position, b = mesh.Vertices[mesh.Triangles[to]].Position;
            return (b.X - a.X) * (point.Y - a.Y) - (b.Y - a.Y) * (point.X - a.X);
        }
    }
}
