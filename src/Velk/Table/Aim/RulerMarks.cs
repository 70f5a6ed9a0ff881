using Engine.Rendering;

namespace NewVelk;

/// <summary>
/// Draws the marks of the ruler's wheel as somebody sees them who looks at its edge: they crowd and fade towards the ends.
/// Lengths are pixels of the screen.
/// </summary>
public sealed class RulerMarks : Behaviour
{
    public const float Radius = 320;

    private const int DegreesApart = 3, LongEvery = 5, MarksAround = 360 / DegreesApart;
    private const float SteepestAngle = 84, Foot = -29, LongMark = 38, ShortMark = 20;

    private static readonly Color Long = Color.Hex("FCEBC2"), Short = Color.Hex("E6C27D");

    private readonly Mesh mesh = new();
    private float? shown;

    /// <summary>The wheel; it rolls about its x axis.</summary>
    public Transform? Wheel { get; set; }

    protected override void OnWake() => Need<MeshRenderer>().Mesh = mesh;

    protected override void OnLateFrame()
    {
        if (Wheel == null) return;
        Quaternion turn = Wheel.LocalRotation;
        float angle = 2 * MathF.Atan2(turn.X, turn.W) * Angles.ToDegrees;
        if (angle == shown) return;
        shown = angle;
        mesh.Clear();
        for (int i = 0; i < MarksAround; i++) Add(Angles.Between(0, i * DegreesApart + angle), i % LongEvery == 0);
        mesh.Apply();
    }

    private void Add(float degrees, bool isLong)
    {
        if (Math.Abs(degrees) > SteepestAngle) return;
        (float sin, float near) = MathF.SinCos(degrees * Angles.ToRadians);
        float width = 1 + (isLong ? 3.4f : 2.2f) * near;
        Color color = (isLong ? Long : Short).WithAlpha(0.1f + 0.9f * near);
        mesh.AddQuad(new(sin * Radius - width / 2, Foot, width, isLong ? LongMark : ShortMark), new(0, 0, 1, 1), color.Packed);
    }
}
