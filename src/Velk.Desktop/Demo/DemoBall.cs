using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;

namespace Velk.Desktop.Demo;

/// <summary>A ball that slows down as on cloth and drops into pockets.</summary>
internal sealed class DemoBall : Behaviour
{
    private const float Drag = 0.2f;

    private static readonly PerGame<Material> Skin = new(() => new(Shaders.Ball)), Shadow = new(() => new(Shaders.BallShadow));

    private Body body = null!;
    private Vector2 start;

    public bool IsOnTable { get; private set; }

    public bool IsMoving => IsOnTable && body.Velocity.LengthSquared() > 1e-10f;

    public static DemoBall Create(int number, Vector2 place)
    {
        var ball = new SceneObject($"Ball {number}") { Layer = DemoTable.BallLayer };
        ball.Transform.LocalScale = new(2 * DemoTable.BallRadius);
        ball.Transform.Rotation = Angles.Turn(number * 37, number * 61, 80);
        MeshRenderer skin = ball.Add<MeshRenderer>(), shadow = new SceneObject("Shadow", ball.Transform).Add<MeshRenderer>();
        (skin.Mesh, skin.Material, skin.Texture) = (Shapes.Ball, Skin.Value, ProgramFiles.Picture($"ball-{number}.png"));
        (shadow.Mesh, shadow.Material, shadow.SortingOrder) = (Shapes.Ball, Shadow.Value, -1);
        ball.Add<SphereCollider>().Material = new() { Friction = 0.06f, Bounciness = 0.96f };
        DemoBall created = ball.Add<DemoBall>();
        created.start = place;
        created.Place();
        return created;
    }

    /// <summary>Puts it back where it began.</summary>
    public void Place()
    {
        IsOnTable = true;
        Object.Active = true;
        Transform.Position = new(start.X, DemoTable.ClothHeight + DemoTable.BallRadius - 0.001f, start.Y);
        body.Constraints = Freeze.PositionY;
        body.Velocity = body.AngularVelocity = default;
    }

    public void Strike(Vector3 impulse) => body.AddImpulse(impulse, Transform.Position - Vector3.Normalize(impulse) * DemoTable.BallRadius);

    protected override void OnWake()
    {
        body = Add<Body>();
        (body.Drag, body.AngularDrag, body.MaxAngularVelocity) = (Drag, 0.4f, 150);
    }

    protected override void OnFixedStep()
    {
        float speed = body.Velocity.Length();
        if (speed <= 0.1f && body.AngularVelocity.Length() <= 0.9f && IsOnTable) body.Velocity = body.AngularVelocity = default;
        body.Drag = speed switch { > 0.8f => Drag, > 0.5f => 0.4f, > 0.2f => 0.6f, _ => 0.8f };
        if (Transform.Position.Y < DemoTable.ClothHeight - 0.4f) Object.Active = false;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        IsOnTable = false;
        body.Constraints = Freeze.None;
    }
}
