namespace NewVelk;

/// <summary>A pocket as the computer sees it.</summary>
/// <param name="holenumber">0 to 5, round the table from the corner at (-x, +z).</param>
/// <param name="firstaimpoint">Where a ball is sent that comes over open cloth.</param>
/// <param name="secondaimpoint">Deeper in the pocket, for balls that come along the cushion.</param>
/// <param name="lastaimpoint">The deepest point of a side pocket.</param>
public sealed record AIHoleData(int holenumber, Vector3 firstaimpoint, Vector3 secondaimpoint, Vector3 lastaimpoint)
{
    private const float Height = -0.8f;

    /// <summary>Whether it is one in the middle of a long side.</summary>
    public bool IsSide => holenumber is 1 or 4;

    public static AIHoleData[] All =>
    [
        new(0, At(-4.85f, 2.63f), At(-5.15f, 2.9f), default),
        new(1, At(-0.03f, 2.85f), At(-0.03f, 3), At(-0.03f, 3.15f)),
        new(2, At(4.77f, 2.6f), At(5.12f, 2.9f), default),
        new(3, At(4.77f, -2.05f), At(5.12f, -2.3f), default),
        new(4, At(-0.03f, -2.3f), At(-0.03f, -2.4f), At(-0.03f, -2.52f)),
        new(5, At(-4.83f, -2.05f), At(-5.15f, -2.3f), default),
    ];

    private static Vector3 At(float x, float z) => new(x, Height, z);
}
