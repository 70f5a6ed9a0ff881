using System.Numerics;

namespace Engine.Rendering;

internal static class Ground
{
    /// <summary>Lays an upright picture flat, as a camera shows it upright that looks straight down with x up the screen.</summary>
    public static Matrix4x4 Lay(float size) => new(
        0, 0, -size, 0,
        size, 0, 0, 0,
        0, -size, 0, 0,
        0, 0, 0, 1);
}
