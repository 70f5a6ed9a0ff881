using System.Numerics;
using Engine.Rendering;

namespace Engine.Desktop.Tests.Drawing;

/// <summary>Draws whatever a test lists, in screen units with the origin at the lower left.</summary>
public sealed class SampleRenderer : Renderer
{
    public List<DrawCall> Calls { get; } = [];

    /// <summary>A game that shows nothing but the listed things, one unit of the world a unit of the screen.</summary>
    public static SampleRenderer In(GameHost game, Color? background = null)
    {
        game.Enter();
        var eye = new SceneObject("Eye");
        eye.Transform.Position = new(game.Screen.Width / 2, game.Screen.Height / 2, -10);
        Camera camera = eye.Add<Camera>();
        (camera.IsOrthographic, camera.HalfHeight, camera.Background) = (true, game.Screen.Height / 2, background ?? Color.Black);
        return new SceneObject("Sample").Add<SampleRenderer>();
    }

    public static DrawCall Quad(Rect place, Color color, string shader = Shaders.Plain, Texture? texture = null)
    {
        var mesh = new Mesh();
        mesh.AddQuad(place, new(0, 0, 1, 1), color.Packed);
        return new() { Mesh = mesh, World = Matrix4x4.Identity, Material = new(shader), Texture = texture, Alpha = 1 };
    }

    public override void Draw(Camera camera, View view) => view.Calls.AddRange(Calls);
}
