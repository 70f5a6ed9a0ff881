using Engine.Rendering;

namespace NewVelk;

/// <summary>
/// Shows a potted ball on its way into the dark: it runs on, swings round the bottom of the pocket and sinks. For the rules
/// it is gone already.
/// </summary>
public sealed class FallingBall : Behaviour
{
    /// <summary>In game time.</summary>
    private const float Seconds = 0.6f;

    private const float Pull = 90, Friction = 7, SunkenSize = 0.78f;

    private Vector3 velocity, spin;
    private float size, age = Seconds;

    /// <summary>How far from the pocket's middle the ball's middle can get.</summary>
    public float Room { get; set; } = 0.17f;

    public MeshRenderer Ball { get; set; } = null!;

    public void Show(BallComponent potted, Vector3 itsVelocity)
    {
        if (potted.Get<MeshRenderer>() is not { } skin) return;
        (Ball.Mesh, Ball.Material, Ball.Texture) = (skin.Mesh, skin.Material, skin.Texture);
        Ball.Transform.Position = potted.Transform.Position with { Y = Transform.Position.Y };
        Ball.Transform.Rotation = potted.Transform.Rotation;
        (size, age) = (potted.Transform.Scale.X, 0);
        velocity = itsVelocity with { Y = 0 };
        spin = new(velocity.Z, 0, -velocity.X);
        Ball.Object.Active = true;
        Sink(0);
    }

    protected override void OnFrame()
    {
        if (age >= Seconds) return;
        age += Game.Clock.Delta;
        if (age >= Seconds) Ball.Object.Active = false;
        else Sink(Game.Clock.Delta);
    }

    private void Sink(float seconds)
    {
        float depth = age / Seconds;
        Vector3 place = Ball.Transform.LocalPosition;
        velocity += (-place * Pull - velocity * Friction) * seconds;
        place += velocity * seconds;
        if (depth > 0.25f && place.Length() > Room) place *= Room / place.Length();
        Ball.Transform.LocalPosition = place;
        Ball.Transform.LocalScale = new(size * (1 - (1 - SunkenSize) * depth));
        if (spin != Vector3.Zero) Ball.Transform.Rotate(spin, spin.Length() * seconds * 2 / size * Angles.ToDegrees, ownAxis: false);
        float light = 1 - depth;
        Ball.Color = new(light, light, light, Math.Min(1, 3 * light));
    }
}
