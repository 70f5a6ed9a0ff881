namespace NewVelk;

/// <summary>A shot that the computer could play.</summary>
public sealed class AICanGoalSavingData
{
    /// <summary>What <see cref="ballnumber"/> says of the break.</summary>
    public const int Break = 10000;

    /// <summary>The cue ball may have stopped short of its place, where no cut would do any more.</summary>
    private const float WidestCut = 89;

    /// <summary>Lifts the effort of every pot far above all that a cue can give.</summary>
    private const float Strength = 127279 / 2f;

    public int ballnumber;

    /// <summary>That ball; null for a shot at nothing.</summary>
    public Transform? transform;

    /// <summary>Where the cue ball is sent: its middle when it touches the ball.</summary>
    public Vector3 aimpoint;

    /// <summary>Where the cue ball is put first, if it is in hand and a ball is to be potted.</summary>
    public Vector3? putpoint;

    public int pointnumber;

    /// <summary>Where in the pocket the ball is to arrive.</summary>
    public Vector3 holeposition;

    /// <summary>It only reaches the ball: no pocket was found for it.</summary>
    public bool israndomhit;

    /// <summary>It does not even reach one.</summary>
    public bool selfkill;

    public bool isBigPower;

    /// <summary>The lighter, the better.</summary>
    public float hitWeight;

    /// <summary>Whether a ball is to be potted.</summary>
    public bool IsPot => !israndomhit && !selfkill;

    /// <summary>
    /// What the shot asks of the player: least when it is short and straight and the ball lies close to its pocket.
    /// </summary>
    /// <param name="perCueBallWay">What each unit on the way of the cue ball adds.</param>
    /// <param name="perBallWay">The same for the ball.</param>
    public float Effort(Vector3 cueBall, float perCueBallWay, float perBallWay, float least)
    {
        float cueBallWay = Vector3.Distance(aimpoint, cueBall), ballWay = Vector3.Distance(transform!.Position, holeposition);
        (float sin, float cos) = MathF.SinCos(Math.Min(CutAngle(cueBall), WidestCut) * Angles.ToRadians);
        return (perCueBallWay * cueBallWay + least + perBallWay * ballWay) * MathF.Sqrt(ballWay + cueBallWay * cos)
            * (1 - 0.15f * sin) * Strength / cos;
    }

    /// <summary>Between the ways of the two balls, in degrees.</summary>
    public float CutAngle(Vector3 cueBall) => Angles.Between(cueBall - aimpoint, aimpoint - holeposition);
}
