using Engine.Physics;

namespace NewVelk;

/// <summary>A channel on a table: a ball that leaves it far from its parent runs on along the channel's right, as fast as it came.</summary>
public sealed class GuideVelocityDir : Behaviour
{
    private const float Smallest = 0.0001f;

    /// <summary>From the parent; a ball that leaves nearer than that goes its own way.</summary>
    public float maxDis { get; set; }

    protected override void OnTriggerExit(Collider other)
    {
        if (TableControl.Instance is { Putting: true } || other.Object.Get<BallComponent>() is not { } ball) return;
        if (Vector3.Distance(ball.Transform.Position, Transform.Parent!.Position) <= maxDis) return;
        Vector3 velocity = Transform.Right * ball.BallRd.Velocity.Length();
        ball.BallRd.Velocity = new(Clean(velocity.X), Clean(velocity.Y), Clean(velocity.Z));
        ball.BallRd.AngularVelocity = Vector3.Zero;
        ball.Transform.Rotation = Quaternion.Identity;
    }

    private static float Clean(float part) => Math.Abs(part) < Smallest ? 0 : part;
}
