using System.Numerics;
using Engine.Templates;

namespace Engine.Rendering;

/// <summary>
/// Looks along its object's z axis. Cameras draw one over the other in their order. Points on the screen are in its units,
/// from the lower left corner; their z is the distance from the camera.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Lower ones draw first.</summary>
    public int Order
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!IsActive) return;
            Game.Painter.Remove(this);
            Game.Painter.Add(this);
        }
    }

    public bool IsOrthographic { get; set; }

    /// <summary>Half of the height that an orthographic camera sees, in units of the world.</summary>
    public float HalfHeight { get; set; } = 5;

    /// <summary>The upright angle in degrees that a perspective camera sees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;

    /// <summary>The object layers that it sees, a bit each.</summary>
    [LayerNumber(LayerList.LayerMask)]
    public int Layers { get; set; } = -1;

    /// <summary>Fills the screen before it draws; null leaves what earlier cameras drew.</summary>
    public Color? Background { get; set; }

    /// <summary>The first camera of the game that carries the tag "MainCamera".</summary>
    public static Camera? Main => GameHost.Current.Painter.MainCamera;

    public Matrix4x4 ToClip
    {
        get
        {
            Vector2 screen = Game.Screen.Size;
            float aspect = screen.X / screen.Y;
            Matrix4x4 view = Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));
            return view * (IsOrthographic
                ? Matrix4x4.CreateOrthographicLeftHanded(2 * HalfHeight * aspect, 2 * HalfHeight, Near, Far)
                : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * Angles.ToRadians, aspect, Near, Far));
        }
    }

    public Vector3 ToScreen(Vector3 world)
    {
        Vector4 clip = Vector4.Transform(new Vector4(world, 1), ToClip);
        Vector2 place = new Vector2(clip.X, clip.Y) / clip.W;
        return new((place + Vector2.One) / 2 * Game.Screen.Size, Depth(world));
    }

    /// <summary>The point of the world at a place of the screen and a distance from the camera.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        (Vector3 origin, Vector3 direction) = Ray(new(screen.X, screen.Y));
        return origin + direction * (screen.Z - Depth(origin)) / Vector3.Dot(direction, Transform.Forward);
    }

    /// <summary>From the near plane into the picture, through a place of the screen.</summary>
    public (Vector3 Origin, Vector3 Direction) Ray(Vector2 screen)
    {
        Vector2 half = new(HalfHeight * Game.Screen.Width / Game.Screen.Height, HalfHeight);
        Vector2 place = screen / Game.Screen.Size * 2 - Vector2.One;
        if (IsOrthographic)
            return (Transform.Position + Transform.Forward * Near + Transform.Right * (place.X * half.X) + Transform.Up * (place.Y * half.Y), Transform.Forward);
        float height = MathF.Tan(FieldOfView * Angles.ToRadians / 2);
        Vector3 direction = Transform.Forward + Transform.Right * (place.X * height * Game.Screen.Width / Game.Screen.Height) + Transform.Up * (place.Y * height);
        return (Transform.Position + direction * Near, Vector3.Normalize(direction));
    }

    /// <summary>How large a unit of the screen is in the world, at a distance from the camera.</summary>
    internal float UnitsPerScreenUnit(float distance) =>
        2 * (IsOrthographic ? HalfHeight : distance * MathF.Tan(FieldOfView * Angles.ToRadians / 2)) / Game.Screen.Height;

    internal float Depth(Vector3 world) => Vector3.Dot(world - Transform.Position, Transform.Forward);

    private protected override void Activated() => Game.Painter.Add(this);

    private protected override void Deactivated() => Game.Painter.Remove(this);
}
