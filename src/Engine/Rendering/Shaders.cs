namespace Engine.Rendering;

/// <summary>The surfaces that the window can draw: the names for <see cref="Material"/>, and the values that each one takes.</summary>
public static class Shaders
{
    /// <summary>Texture times colour.</summary>
    public const string Plain = "Plain";

    /// <summary>The same without its colours, for what cannot be used.</summary>
    public const string Gray = "Gray";

    /// <summary>Brighter by the factor "_Bright".</summary>
    public const string Light = "Light";

    /// <summary>Nearer to white by the share "_Lift", for colours that are too strong as they come.</summary>
    public const string Lift = "Lift";

    /// <summary>A gleam runs over it now and then.</summary>
    public const string Flash = "Flash";

    /// <summary>
    /// An edge round letters and pictures: "_OutlineColor" and "_OutlineWidth". Uv1 and Uv2 hold the lowest and the highest
    /// place in the texture that belongs to the triangle; Uv3.X is -1 where it is a shadow, with "_ShadowOutlineColor" and
    /// "_ShadowOutlineWidth".
    /// </summary>
    public const string Outline = "TextEffect/MyOutline";

    public const string ToolOutline = "Tool/MyOutline";

    /// <summary>
    /// Its colour everywhere but in one hole. "_MaskType" 1: a rectangle round "_Origin" (x, y, width, height); 2: a circle
    /// round "_Origin2" (x, y, radius). Places count from the screen's middle, in the frame of a screen 1080 x 1920 large.
    /// </summary>
    public const string Hole = "Hole";

    /// <summary>
    /// A round ball of diameter 1 about the object's middle, whatever its mesh. The texture holds its skin, longitude across
    /// and latitude down, and turns with the object; the lamp's light stays above it on the screen. Every <see cref="Light"/> near it
    /// shows on the side that faces it. With "_Bare" only its skin is drawn, for a ball with a look of its own over that.
    /// </summary>
    public const string Ball = "Ball";

    /// <summary>
    /// The soft shadow that such a ball throws on the cloth under the lamp, for an object with the ball's pose, such as its
    /// child. Shadows lie below all balls: give them a lower sorting order.
    /// </summary>
    public const string BallShadow = "BallShadow";
}
