using Engine.Rendering;

namespace GameFramework;

/// <summary>Lets an orthographic camera see at least so much of the world from side to side, however narrow the screen is.</summary>
public sealed class ScreenFitCamera : Behaviour
{
    public float minVisibleWidth = 7.2f;

    private Camera camera = null!;
    private float halfHeight;

    protected override void OnStart()
    {
        camera = Need<Camera>();
        halfHeight = camera.HalfHeight;
        Fit();
        Game.Screen.Resized += Fit;
    }

    protected override void OnDestroy() => Game.Screen.Resized -= Fit;

    private void Fit() => camera.HalfHeight = Math.Max(halfHeight, minVisibleWidth * Game.Screen.Height / (2 * Game.Screen.Width));
}
