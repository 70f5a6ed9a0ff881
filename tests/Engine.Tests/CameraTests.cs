using System.Numerics;
using Engine.Rendering;

namespace Engine.Tests;

public sealed class CameraTests : IDisposable
{
    private readonly GameHost game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Places_on_the_screen_and_in_the_world_belong_together(bool orthographic)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.IsOrthographic = orthographic;
        camera.Transform.Position = new(1, 10, 2);
        camera.Transform.WorldAngles = new(90, 90, 0); // straight down, x up the screen
        Vector3 screen = camera.ToScreen(new(1, 0, 2));
        Assert.True(Vector3.Distance(new(540, 960, 10), screen) < 0.01f, screen.ToString());
        Assert.True(camera.ToScreen(new(2, 0, 2)).Y > 1000);
        Assert.True(camera.ToScreen(new(1, 0, 3)).X < 500);
        var point = new Vector3(1.5f, 0, 2.5f);
        Assert.True(Vector3.Distance(point, camera.ToWorld(camera.ToScreen(point))) < 0.001f);
        (Vector3 origin, Vector3 direction) = camera.Ray(new(540, 960));
        Assert.True(Vector3.Distance(-Vector3.UnitY, direction) < 1e-4f && origin.Y < 10);
    }

    [Fact]
    public void Things_are_drawn_by_layer_then_order_then_distance()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        string drawn = "";
        void Put(string name, int layer, int order, float z)
        {
            var thing = new SceneObject(name).Add(new Note { Write = text => drawn += text });
            thing.Transform.Position = new(0, 0, z);
            ((Note)thing).SortingLayer = layer;
            ((Note)thing).SortingOrder = order;
        }
        Put("e", 1, -5, 9);
        Put("d", 0, 1, 9);
        Put("c", 0, 0, 1);
        Put("b", 0, 0, 5);
        Put("a", 0, -1, 1);
        game.Painter.Paint();
        Assert.Equal("abcde", drawn);
        Assert.Single(game.Painter.Paint().Views);
        camera.Layers = 0;
        drawn = "";
        game.Painter.Paint();
        Assert.Equal("", drawn);
    }

    private sealed class Note : Renderer
    {
        public required Action<string> Write;

        public override void Draw(Camera camera, View view) => Write(Name);
    }
}
