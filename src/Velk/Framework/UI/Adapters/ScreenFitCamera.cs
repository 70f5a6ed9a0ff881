using Engine.Rendering;

namespace GameFramework;

/// <summary>Lets an orthographic camera see at least so much of the world from side to side, however narrow the screen is.</summary>
public sealed class ScreenFitCamera : Behaviour
{
    public float minVisibleWidth = 7.2f;

    protected override void OnStart()
    {
        var camera = Need<Camera>();
        float aspect = Game.Screen.Width / Game.Screen.Height;
        if (2 * camera.HalfHeight * aspect < minVisibleWidth) camera.HalfHeight = minVisibleWidth / (2 * aspect);
    }
}
