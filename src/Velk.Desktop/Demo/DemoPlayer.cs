using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;

namespace Velk.Desktop.Demo;

/// <summary>Drag away from the cue ball to aim and to pull the cue, let go to strike. A short pull takes the shot back.</summary>
internal sealed class DemoPlayer : Behaviour
{
    private const float LongestPull = 2.5f, ShortestPull = 0.15f, FullImpulse = 20;

    private SpriteRenderer cue = null!, cueShadow = null!;
    private LineRenderer aim = null!, course = null!;
    private Vector3 direction = Vector3.UnitX;
    private Vector3 grip;
    private float pull;

    public List<DemoBall> Balls { get; set; } = [];

    protected override void OnStart()
    {
        cue = DemoTable.AddPicture("Cue", "cue.png", 17, 0, 10);
        cueShadow = DemoTable.AddPicture("Cue's shadow", "cue-shadow.png", 26, 8, 9);
        aim = AddLine("Aim", Color.Hex("FBF4E4"), 6);
        course = AddLine("Course", Color.Hex("FFCF4D"), 8);
    }

    protected override void OnFrame()
    {
        bool isReady = !Balls.Exists(ball => ball.IsMoving);
        if (isReady && !Balls[0].IsOnTable) Balls[0].Place();
        if (isReady && Balls.TrueForAll(ball => ball == Balls[0] || !ball.IsOnTable)) Balls.ForEach(ball => ball.Place());
        if (isReady) Aim();
        cue.Enabled = cueShadow.Enabled = aim.Enabled = course.Enabled = isReady;
        if (isReady) Show();
    }

    private void Aim()
    {
        Vector3 hand = Camera.Main!.ToWorld(new(Game.Input.Pointer, 10 - DemoTable.ClothHeight)), ball = Balls[0].Transform.Position;
        if (Game.Input.WasPressed()) grip = hand;
        if (Game.Input.IsDown() && Vector3.Distance(hand, grip) > ShortestPull)
        {
            Vector3 away = grip - hand;
            direction = Vector3.Normalize(away with { Y = 0 });
            pull = Math.Min(away.Length(), LongestPull);
        }
        else if (Game.Input.IsDown()) pull = 0;
        if (!Game.Input.WasReleased() || pull == 0) return;
        Balls[0].Strike(direction * (FullImpulse * pull / LongestPull));
        pull = 0;
    }

    private void Show()
    {
        Vector3 ball = Balls[0].Transform.Position;
        Vector3 tip = ball - direction * (DemoTable.BallRadius + 0.3f + pull);
        Quaternion turn = Angles.Look(-Vector3.UnitY, direction);
        (cue.Transform.Position, cue.Transform.Rotation) = (tip, turn);
        (cueShadow.Transform.Position, cueShadow.Transform.Rotation) = (tip + new Vector3(-18, 0, 6) / DemoTable.PixelsPerUnit, turn);

        course.SetPoints();
        if (!Game.Physics.SphereCast(ball, DemoTable.BallRadius, direction, 20, out Hit hit, 1 << DemoTable.BallLayer | 1 << DemoTable.CushionLayer)) return;
        Vector3 touch = ball + direction * hit.Distance;
        aim.SetPoints(ball + direction * (DemoTable.BallRadius + 0.08f), touch);
        if (hit.Body == null) return;
        Vector3 struck = hit.Object.Transform.Position, way = Vector3.Normalize(struck - touch);
        course.SetPoints(struck + way * (DemoTable.BallRadius + 0.04f), struck + way * 1.2f);
    }

    private static LineRenderer AddLine(string name, Color color, float pixels)
    {
        LineRenderer line = new SceneObject(name).Add<LineRenderer>();
        (line.Width, line.Color, line.EdgeWidth, line.EdgeColor, line.SortingOrder) = (pixels / DemoTable.PixelsPerUnit, color, 3 / DemoTable.PixelsPerUnit, Color.Hex("02251B99"), -2);
        return line;
    }
}
