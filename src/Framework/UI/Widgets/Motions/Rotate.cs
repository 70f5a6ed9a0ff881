namespace GameFramework;

/// <summary>Turns its object about the upright axis, by 100 degrees a second.</summary>
public sealed class Rotate : Behaviour
{
    private const float DegreesPerSecond = 100;

    private Vector3 euler;

    protected override void OnStart() => euler = Transform.WorldAngles;

    protected override void OnFrame()
    {
        euler.Y += Game.Clock.Delta * DegreesPerSecond;
        Transform.WorldAngles = euler;
    }
}
