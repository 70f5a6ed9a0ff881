namespace NewVelk;

/// <summary>A ball on the table as the computer sees it in this turn.</summary>
public sealed class AISingleBallData(int id, Transform transform)
{
    public readonly int Id = id;
    public readonly Transform transform = transform;

    /// <summary>-1 when no pocket will do.</summary>
    public int targetholenumber = -1;

    public Vector3 Position => transform.Position;
}
