using Engine.Rendering;
using Engine.UI;

namespace NewVelk.UI.MainMenu;

/// <summary>Where things on the table are seen among the widgets.</summary>
internal static class OnCanvas
{
    /// <summary>From the middle of the screen; that itself when there is no table to be seen.</summary>
    public static Vector2 PlaceOf(Vector3 thing)
    {
        if (Camera.Main is not { } camera) return default;
        Vector3 screen = camera.ToScreen(thing);
        return GameModule.UI.canvas.Layout.TryToLocal(new(screen.X, screen.Y), GameModule.UI.UICamera, out Vector2 place) ? place : default;
    }
}
