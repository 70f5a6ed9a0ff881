using System.Numerics;
using Engine.Physics.Solver;

namespace Engine.Physics;

/// <summary>
/// Makes an object a ball that the physics move. It collides while its <see cref="SphereCollider"/> is on. What is set here
/// or on the transform counts at once; the transform shows the pose after the last fixed step.
/// </summary>
public sealed class Body : Component
{
    private readonly Ball ball = new();
    private int seenVersion;
    private bool isPlaced;

    public Vector3 Velocity
    {
        get => Placed.Velocity;
        set => Placed.Velocity = Finite(value);
    }

    /// <summary>Radians per second about each axis.</summary>
    public Vector3 AngularVelocity
    {
        get => Placed.AngularVelocity;
        set => Placed.AngularVelocity = Finite(value);
    }

    public float Mass
    {
        get => ball.Mass;
        set => ball.Mass = value > 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "A body has a mass above 0.");
    }

    /// <summary>Share of the velocity lost per second.</summary>
    public float Drag
    {
        get => ball.Drag;
        set => ball.Drag = value;
    }

    public float AngularDrag
    {
        get => ball.AngularDrag;
        set => ball.AngularDrag = value;
    }

    /// <summary>Largest spin in radians per second.</summary>
    public float MaxAngularVelocity
    {
        get => ball.MaxAngularVelocity;
        set => ball.MaxAngularVelocity = value;
    }

    public bool UseGravity
    {
        get => ball.UseGravity;
        set => ball.UseGravity = value;
    }

    public Freeze Constraints
    {
        get => ball.Constraints;
        set => ball.Constraints = value;
    }

    /// <summary>Where it is drawn in this frame: between its last two steps. What goes with it without hanging on it goes there.</summary>
    public Vector3 DrawnPosition => Object.IsActive && !Placed.IsSleeping ? ball.PositionAt(Game.Clock.StepFraction) : Transform.Position;

    public bool IsSleeping => ball.IsSleeping;

    /// <summary>Stops the body until something moves it again.</summary>
    public void Sleep() => Placed.Sleep();

    public void WakeUp() => Placed.WakeUp();

    public void AddImpulse(Vector3 impulse) => Placed.AddImpulse(Finite(impulse));

    /// <summary>Strikes the body at a point of the world; off centre it gains spin.</summary>
    public void AddImpulse(Vector3 impulse, Vector3 point) => Placed.AddImpulse(Finite(impulse), Finite(point));

    internal SphereCollider? Sphere { get; private set; }

    internal void ColliderChanged()
    {
        Sphere = null;
        foreach (Component component in Object.Components)
            if (component is SphereCollider { IsTrigger: false } found) Sphere = found;
        isPlaced = false;
    }

    private protected override void Activated()
    {
        ball.Owner = this;
        ClaimSpheres();
        TakePose();
        ball.Active = true;
        Game.Physics.Add(this, ball);
    }

    private protected override void Deactivated()
    {
        ball.Active = false;
        Game.Physics.Remove(this, ball);
        if (Object.IsActive) ClaimSpheres();
    }

    /// <summary>Spheres on the object change between moving with the body and standing by themselves.</summary>
    private void ClaimSpheres()
    {
        foreach (Component component in Object.Components)
            if (component is SphereCollider sphere) sphere.Rebuild();
        ColliderChanged();
    }

    /// <summary>Takes over where the object was put since the last step.</summary>
    internal void TakePose()
    {
        ball.Layer = Object.Layer;
        if (Sphere != null) ball.Material = Sphere.Material;
        ball.Enabled = Sphere is { IsActive: true };
        if (isPlaced && seenVersion == Transform.Version) return;
        (isPlaced, seenVersion) = (true, Transform.Version);
        Vector3 scale = Transform.Scale;
        ball.Radius = (Sphere?.Radius ?? 0.5f) * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        ball.Rotation = Transform.Rotation;
        Vector3 position = Transform.Position;
        if (position != ball.Position) ball.Position = position;
    }

    /// <summary>Puts the object where the physics moved it.</summary>
    internal void ShowPose() => Show(ball.Position);

    /// <summary>Puts the object between its last two poses for drawing; <see cref="ShowPose"/> takes it back.</summary>
    internal bool ShowBetween(float fraction)
    {
        Vector3 between = ball.PositionAt(fraction);
        if (ball.IsSleeping || between == Transform.Position) return false;
        Show(between);
        return true;
    }

    private void Show(Vector3 position)
    {
        if (seenVersion != Transform.Version) return; // the game moved it since
        if (Transform.Position != position) Transform.Position = position;
        if (Transform.Rotation != ball.Rotation) Transform.Rotation = ball.Rotation;
        seenVersion = Transform.Version;
    }

    private Ball Placed
    {
        get
        {
            if (Object != null) TakePose();
            return ball;
        }
    }

    private Vector3 Finite(Vector3 value) => float.IsFinite(value.X + value.Y + value.Z)
        ? value
        : throw new ArgumentException($"{Name}: the physics cannot work with {value}.");
}
