using System.Numerics;

namespace Engine.UI;

/// <summary>Gives a canvas that fills the screen the units in which its screens were designed.</summary>
public sealed class CanvasScaler : Component
{
    /// <summary>The screen for which everything was laid out.</summary>
    public Vector2 ReferenceSize { get; set; } = new(1080, 1920);

    /// <summary>0 keeps the reference width whatever the height, 1 the height; between them both give way.</summary>
    public float Match { get; set; }

    /// <summary>Screen units of one unit of the canvas.</summary>
    public float ScaleFor(Vector2 screen) =>
        MathF.Pow(screen.X / ReferenceSize.X, 1 - Match) * MathF.Pow(screen.Y / ReferenceSize.Y, Match);
}
