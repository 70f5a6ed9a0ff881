using Engine.Rendering;

namespace GameFramework;

/// <summary>What screens, rows and widgets do to the elements of the user interface.</summary>
public static partial class UIExtension
{
    /// <summary>The objects directly below this one.</summary>
    public static List<Transform> GetChildrenTransform(this SceneObject thing) => [.. thing.Transform.Children];

    /// <summary>Disposes all rows of a list and empties it.</summary>
    public static void Dispose<T>(this List<T> items) where T : BaseItem
    {
        foreach (T item in items) item.Dispose();
        items.Clear();
    }

    /// <summary>
    /// Where the corners of a rectangle lie on the screen: upper left, lower left, upper right, lower right. They are measured
    /// about its pivot, as if that were its middle.
    /// </summary>
    public static Vector2[] GetRect4ScreenPointPoint(this LayoutRect rect, Camera camera)
    {
        Vector2 half = rect.Size / 2;
        return Array.ConvertAll<Vector2, Vector2>([new(-half.X, half.Y), -half, half, new(half.X, -half.Y)], corner =>
        {
            Vector3 screen = camera.ToScreen(rect.ToWorld(new(corner, 0)));
            return new(screen.X, screen.Y);
        });
    }
}
