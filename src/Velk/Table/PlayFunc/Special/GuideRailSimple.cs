using Engine.Physics;

namespace NewVelk.PlayFunc;

/// <summary>A rail of one piece: nothing slows a ball that enters it until it leaves.</summary>
public sealed class GuideRailSimple : Behaviour
{
    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Get<BallComponent>() is { } ball) Free(ball);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Object.Get<BallComponent>() is { } ball) Slow(ball);
    }

    internal static void Free(BallComponent ball) => (ball.BallRd.Drag, ball.BallRd.AngularDrag) = (0, 0);

    internal static void Slow(BallComponent ball) => (ball.BallRd.Drag, ball.BallRd.AngularDrag) = (ball.drag, ball.angleDrag);
}
