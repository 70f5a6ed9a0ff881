using Engine.Rendering;

namespace GameFramework;

/// <summary>Lets the camera on its object see more on screens that are taller than the design, so that as much fits across.</summary>
public sealed class CameraAdjust : Behaviour
{
    /// <summary>The screen for which the scene was designed.</summary>
    public int ManualWidth { get; set; } = 720;

    /// <inheritdoc cref="ManualWidth"/>
    public int ManualHeight { get; set; } = 1280;

    protected override void OnStart()
    {
        Screen screen = Game.Screen;
        if (Get<Camera>() is not { } camera || screen.Height / screen.Width <= (float)ManualHeight / ManualWidth) return;
        float factor = MathF.Round(ManualWidth / screen.Width * screen.Height) / ManualHeight;
        if (camera.IsOrthographic) camera.HalfHeight *= factor;
        else camera.FieldOfView *= factor;
    }
}
