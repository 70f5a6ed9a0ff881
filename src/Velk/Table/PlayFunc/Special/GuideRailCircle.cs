using Engine.Physics;

namespace NewVelk.PlayFunc;

/// <summary>A rail of several pieces that overlap: a ball is slowed again when it has left the last of them.</summary>
public sealed class GuideRailCircle : Behaviour
{
    /// <summary>In how many pieces each ball is, by its number.</summary>
    private readonly Dictionary<int, int> insideCount = [];

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Get<BallComponent>() is not { } ball) return;
        insideCount[ball.BallNum] = insideCount.GetValueOrDefault(ball.BallNum) + 1;
        GuideRailSimple.Free(ball);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Object.Get<BallComponent>() is not { } ball) return;
        int left = Math.Max(0, insideCount.GetValueOrDefault(ball.BallNum) - 1);
        insideCount[ball.BallNum] = left;
        if (left == 0) GuideRailSimple.Slow(ball);
    }
}
