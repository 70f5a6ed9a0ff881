using System.Numerics;
using Engine.Rendering;
using Engine.UI;

namespace Engine.Tests.Rendering;

public sealed class RendererTests : IDisposable
{
    private readonly GameHost game = new(new() { SortingLayers = ["Default", "Top"] });
    private readonly Camera camera;

    public RendererTests()
    {
        camera = new SceneObject("camera").Add<Camera>();
        (camera.IsOrthographic, camera.HalfHeight) = (true, 960);
        camera.Transform.Position = new(0, 0, -100);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Sprites_lines_models_and_canvases_share_one_order()
    {
        var canvas = new SceneObject("canvas", layout: true).Add<Canvas>();
        (canvas.Camera, canvas.SortingOrder) = (camera, 2);
        new SceneObject("widget", canvas.Transform, layout: true).Add<RawImage>().Picture = Paper("widget");
        Place<LineRenderer>(1, 0, line => line.Texture = Paper("line")).SetPoints(Vector3.Zero, Vector3.UnitX);
        Place<MeshRenderer>(0, 3, model => (model.Mesh, model.Texture) = (Shapes.Ball, Paper("model")));
        Place<SpriteRenderer>(0, 1, sprite => sprite.Sprite = new(Paper("sprite")));
        Place<SpriteRenderer>(0, 1, sprite => sprite.Sprite = new(Paper("far"))).Transform.Position = new(0, 0, 5);
        Assert.Equal("far sprite widget model line", Drawn());

        // A group comes as one, with an order of its own within.
        var group = new SceneObject("group").Add<SortingGroup>();
        group.SortingOrder = 2;
        SpriteRenderer inner = Place<SpriteRenderer>(1, 9, sprite => sprite.Sprite = new(Paper("above")));
        SpriteRenderer other = Place<SpriteRenderer>(0, -9, sprite => sprite.Sprite = new(Paper("below")));
        inner.Transform.SetParent(group.Transform);
        other.Transform.SetParent(group.Transform);
        Assert.Equal("far sprite widget below above model line", Drawn());
        group.Enabled = false;
        Assert.Equal("below far sprite widget model line above", Drawn());
    }

    [Fact]
    public void Nothing_is_drawn_below_what_covers_the_screen()
    {
        var above = new SceneObject("above").Add<Camera>();
        above.Order = 1;
        Place<SpriteRenderer>(0, 1, sprite => sprite.Sprite = new(Paper("below")));
        Place<SpriteRenderer>(0, 3, sprite => sprite.Sprite = new(Paper("above")));
        ScreenCover cover = Place<ScreenCover>(0, 2, _ => { });
        Assert.Equal([0, 1], game.Painter.Paint().Views.Select(static view => view.Calls.Count));
        cover.Enabled = false;
        Assert.Equal([2, 2], game.Painter.Paint().Views.Select(static view => view.Calls.Count));
    }

    [Theory]
    [InlineData(Masking.None, 5, "sprite")]
    [InlineData(Masking.Inside, 5, "Open0 sprite Close0")]
    [InlineData(Masking.Outside, 5, "Open0 sprite Close0")]
    [InlineData(Masking.Inside, 7, "")]
    [InlineData(Masking.Outside, 7, "sprite")]
    public void A_mask_covers_the_sprites_of_its_orders(Masking masking, int order, string drawn)
    {
        Place<SpriteMask>(0, 4, mask => (mask.Sprite, mask.FrontSortingOrder) = (new(Paper("mask")), 6));
        Place<SpriteRenderer>(0, order, sprite => (sprite.Sprite, sprite.Masking) = (new(Paper("sprite")), masking));
        List<DrawCall> calls = game.Painter.Paint().Views[0].Calls;
        Assert.Equal(drawn, string.Join(' ', calls.Select(static call => call.IsInvisible ? $"{call.Stencil}{call.StencilLevel}" : call.Texture!.Name)));
    }

    [Fact]
    public void Colours_of_renderer_and_material_multiply_and_an_own_material_leaves_others_alone()
    {
        var shared = new Material("Plain");
        MeshRenderer one = Place<MeshRenderer>(0, 0, model => (model.Mesh, model.Material, model.Color) = (Shapes.Square, shared, new(1, 0.5f, 1)));
        MeshRenderer two = Place<MeshRenderer>(0, 1, model => (model.Mesh, model.Material) = (Shapes.Square, shared));
        one.OwnMaterial.Color = new(0, 1, 1, 0.5f);
        one.OwnMaterial.Set("_Len", 3);
        MeshRenderer copy = one.Object.Clone().Need<MeshRenderer>();
        copy.OwnMaterial.Color = Color.Black;
        List<DrawCall> calls = game.Painter.Paint().Views[0].Calls;
        Assert.Equal([new(0, 0.5f, 1, 0.5f), Color.Black, Color.White], calls.Select(static call => call.Tint!.Value));
        Assert.Equal((3, 0), (copy.Material.Get("_Len").X, two.Material.Get("_Len").X));

        var group = new SceneObject("group").Add<CanvasGroup>();
        group.Alpha = 0.25f;
        two.Transform.SetParent(group.Transform);
        Assert.Equal(0.25f, game.Painter.Paint().Views[0].Calls[^1].Alpha);

        ClipArea drawer = new SceneObject("drawer", layout: true).Add<ClipArea>();
        two.Transform.SetParent(drawer.Transform);
        Assert.Equal(drawer.Layout.OnScreen(camera), game.Painter.Paint().Views[0].Calls[^1].Clip);
        drawer.Layout.SizeDelta = new(100, -20);
        Assert.Equal(default(Rect), game.Painter.Paint().Views[0].Calls[^1].Clip);
    }

    [Fact]
    public void A_flipped_sprite_keeps_its_pivot_where_its_object_stands()
    {
        var sheet = new Sprite(new(100, 100), new(0, 0, 50, 100)) { Pivot = new(0, 0.5f), Size = new(200, 400) };
        SpriteRenderer renderer = Place<SpriteRenderer>(0, 0, sprite => sprite.Sprite = sheet);
        Assert.Equal((0, 2, 0.5f), Right());
        renderer.FlipX = true;
        Assert.Equal((-2, 0, 0), Right());

        (float Left, float Right, float Uv) Right()
        {
            Vertex[] corners = game.Painter.Paint().Views[0].Calls[0].Mesh.Vertices.ToArray();
            Vertex right = corners.MaxBy(static corner => corner.Position.X);
            return (corners.Min(static corner => corner.Position.X), right.Position.X, right.Uv.X);
        }
    }

    [Fact]
    public void A_light_reaches_materials_and_tables()
    {
        var light = new SceneObject("light").Add<Light>();
        (light.Color, light.Strength, light.Range, light.Transform.Position) = (new(1, 0.5f, 0), 2, 3, Vector3.UnitY);
        Assert.Equal([new(Vector3.UnitY, new(2, 1, 0), 3)], game.Painter.Paint().Views[0].Lights);
        Assert.Empty(game.Painter.Paint().Views[0].Calls);

        // On a table its picture grows with its reach and lies flat, however it turns.
        (light.Glow, light.Transform.LocalAngles) = (new Sprite(new(200, 200)), new(10, 20, 30));
        DrawCall glow = Assert.Single(game.Painter.Paint().Views[0].Calls);
        Vector3[] corners = [.. glow.Mesh.Vertices.ToArray().Select(corner => Vector3.Transform(corner.Position, glow.World))];
        Assert.All(corners, static corner => Assert.Equal((3, 1, 3), (MathF.Round(MathF.Abs(corner.X), 3), MathF.Round(corner.Y, 3), MathF.Round(MathF.Abs(corner.Z), 3))));
        light.Enabled = false;
        Assert.Empty(game.Painter.Paint().Views[0].Lights);
    }

    private string Drawn()
    {
        game.Step(0);
        return string.Join(' ', game.Painter.Paint().Views[0].Calls.Select(static call => call.Texture!.Name));
    }

    private static Texture Paper(string name) => new(1, 1) { Name = name };

    private static T Place<T>(int layer, int order, Action<T> set) where T : Renderer, new()
    {
        var renderer = new SceneObject(typeof(T).Name).Add<T>();
        (renderer.SortingLayer, renderer.SortingOrder) = (layer, order);
        set(renderer);
        return renderer;
    }
}
