using System.Numerics;
using Engine.Physics;
using Engine.Physics.Solver;
using NewVelk;

namespace Velk.Tests.Game.Players;

/// <summary>
/// Plays single strokes on one table with the game's rules of motion: drag that grows as a ball slows, the help
/// that sends a struck ball where the aim line points, the stop shot. Not thread-safe.
/// </summary>
public abstract class Strokes
{
    public const float Step = 0.02f;

    /// <summary>Distance of the centres at which the aim line lets two balls touch, a little less than they need.</summary>
    public const float LineContact = 0.38f;

    /// <summary>The game looks at the balls from one second after the stroke, and for 20 seconds at most.</summary>
    private const float WatchDelay = 1, LongestWatch = 20;

    private const float BallDrag = 0.2f, SpinDrag = 0.4f, StopShotTime = 0.5f, StraightHit = 2, LongestTurn = 25;

    /// <summary>A ball with what the rules remember about it.</summary>
    protected sealed class Roller(Ball body)
    {
        public readonly Ball Body = body;
        public int Number, Size;
        public bool OnTable;

        /// <summary>Seconds for which its drag stays as it is.</summary>
        public float Paused;

        /// <summary>Where the aim line sends it.</summary>
        public Vector2? Course;

        public Vector2 Place => new(Body.Position.X, Body.Position.Z);
    }

    protected readonly Roller Cue;
    protected readonly List<int> Gone = [];
    private readonly PhysicsWorld world = new();
    private readonly List<Roller> others = [];
    private readonly Dictionary<Ball, Roller> rollers = [];

    private Vector2 direction;
    private bool hasSpin;
    private Roller? firstStruck;
    private float stopShot;

    protected Strokes(PlayersTable table)
    {
        Table = table;
        table.Build(world);
        Cue = AddRoller();
    }

    public PlayersTable Table { get; }

    /// <summary>Where a potted cue ball comes back.</summary>
    public Vector2 ReturnPlace { get; set; }

    public Outcome Play(Layout layout, Shot shot)
    {
        Put(Cue, 0, layout.CueSize, layout.Cue);
        while (others.Count < layout.Balls.Length) others.Add(AddRoller());
        for (int i = 0; i < others.Count; i++)
            if (i < layout.Balls.Length) Put(others[i], layout.Balls[i].Number, layout.Balls[i].Number, layout.Balls[i].Place);
            else others[i].Body.Active = others[i].OnTable = false;
        Gone.Clear();
        Begin();
        Strike(shot);

        float time = 0;
        do
        {
            world.Step(Step);
            time += Step;
            foreach (PhysicsEvent e in world.Events) Handle(e);
            EachFrame(Step);
        }
        while (time < WatchDelay || !AllRest() && time < WatchDelay + LongestWatch);
        return Settle();
    }

    /// <summary>Whether a ball could roll from one place along a way without meeting another than <paramref name="target"/>.</summary>
    public bool IsFree(Layout layout, Vector2 from, Vector2 way, float radius, Spot target)
    {
        float length = way.Length();
        Vector2 unit = way / length;
        foreach (Spot other in layout.Balls)
        {
            Vector2 offset = other.Place - from;
            float along = Vector2.Dot(offset, unit), beside = Math.Abs(offset.X * unit.Y - offset.Y * unit.X);
            if (other != target && along > 0 && along < length && beside < radius + RadiusOf(other.Number) - 0.01f) return false;
        }
        // Thinner than the ball, so that the jaws of a pocket do not count.
        var start = new Vector3(from.X, PlayersTable.ClothHeight + radius, from.Y);
        return !world.SphereCast(start, 0.8f * radius, new(way.X, 0, way.Y), length, out _, 1 << ConstData.TableLayer);
    }

    /// <summary>Whether the cue ball has a free straight way to a ball.</summary>
    public bool Sees(Layout layout, Spot ball) => IsFree(layout, layout.Cue, ball.Place - layout.Cue, RadiusOf(layout.CueSize), ball);

    public abstract float RadiusOf(int size);

    protected abstract float MassOf(int size);

    /// <summary>Impulse of a stroke at full power.</summary>
    protected abstract float FullImpulse { get; }

    /// <summary>The balls lie ready for a stroke.</summary>
    protected virtual void Begin() { }

    /// <summary>Every ball has come to rest.</summary>
    protected abstract Outcome Settle();

    /// <summary>The cue ball touches a cushion.</summary>
    protected virtual void CushionHit() { }

    protected virtual void Trigger(Roller ball, FixedCollider trigger) { }

    protected float RestHeight(Roller ball) => PlayersTable.ClothHeight + RadiusOf(ball.Size) - 0.001f;

    protected Spot[] Left() => [.. others.Where(ball => ball.OnTable).Select(ball => new Spot(ball.Number, ball.Place))];

    // ---- before the stroke

    private Roller AddRoller()
    {
        Ball body = world.AddBall(0.2f, default);
        (body.Layer, body.MaxAngularVelocity) = (ConstData.BallLayer, 150);
        body.Material = new() { Friction = 0.06f, Bounciness = 0.96f };
        return rollers[body] = new(body);
    }

    private void Put(Roller ball, int number, int size, Vector2 place)
    {
        (ball.Number, ball.Size, ball.OnTable, ball.Paused, ball.Course) = (number, size, true, 0, null);
        Ball body = ball.Body;
        body.Active = false; // off and on again: it forgets what it touched in the last stroke
        body.Active = true;
        (body.Constraints, body.Drag, body.AngularDrag) = (Freeze.PositionY, BallDrag, SpinDrag);
        (body.Radius, body.Mass) = (RadiusOf(size), MassOf(size));
        body.Position = new(place.X, RestHeight(ball), place.Y);
        body.Sleep();
    }

    private void Strike(Shot shot)
    {
        (direction, hasSpin, firstStruck, stopShot) = (shot.Direction, shot.Spin != default, null, StopShotTime);
        var forward = new Vector3(direction.X, 0, direction.Y);
        SetCourses(forward);

        float radius = Cue.Body.Radius;
        var right = new Vector3(forward.Z, 0, -forward.X);
        Vector3 tip = (right * shot.Spin.X + Vector3.UnitY * shot.Spin.Y) * (2 * radius);
        tip -= forward * MathF.Sqrt(MathF.Max(0, radius * radius - tip.LengthSquared()));
        Cue.Body.AddImpulse(forward * (FullImpulse * shot.Power), Cue.Body.Position + tip);
    }

    /// <summary>The balls on the cue ball's line learn where the aim line sends them.</summary>
    private void SetCourses(Vector3 forward)
    {
        Span<CastHit> hits = new CastHit[3];
        int count = world.SphereCastAll(Cue.Body.Position, LineContact - 0.2f, forward, 300, hits, 1 << ConstData.BallLayer);
        foreach (CastHit hit in hits[..count])
            if (rollers[(Ball)hit.Collider] is var ball && ball != Cue)
                ball.Course = Vector2.Normalize(ball.Place - new Vector2(hit.Point.X, hit.Point.Z));
    }

    // ---- while the balls roll

    private void Handle(PhysicsEvent e)
    {
        Roller ball = rollers[e.Ball];
        if (!ball.OnTable) return; // an earlier event took it away
        if (e.Kind == PhysicsEventKind.TriggerEnter) Trigger(ball, (FixedCollider)e.Other);
        if (e.Kind != PhysicsEventKind.CollisionEnter) return;
        if (ball == Cue && e.Other.Layer == ConstData.TableLayer) CushionHit();
        if (e.Other is not Ball body || rollers[body] is not { OnTable: true } other) return;
        ball.Paused = other.Paused = 3;
        if (ball == Cue) CueContact(other);
        else if (other == Cue) CueContact(ball);
    }

    /// <summary>The cue ball struck a ball.</summary>
    protected virtual void CueContact(Roller struck)
    {
        if (firstStruck != null) (Cue.Body.AngularDrag, stopShot) = (SpinDrag, StopShotTime);
        else if (!hasSpin && Vector2.Dot(Vector2.Normalize(struck.Place - Cue.Place), direction) >= Cosine(StraightHit)) stopShot = 0;
        firstStruck ??= struck;
        if (struck.Course is not { } course) return;
        struck.Course = null;
        Vector3 velocity = struck.Body.Velocity;
        float speed = new Vector2(velocity.X, velocity.Z).Length();
        if (Vector2.Dot(new Vector2(velocity.X, velocity.Z), course) < speed * Cosine(LongestTurn)) return;
        struck.Body.Velocity = new(course.X * speed, velocity.Y, course.Y * speed);
    }

    protected virtual void EachFrame(float seconds)
    {
        if (stopShot < StopShotTime)
        {
            stopShot = Math.Min(StopShotTime, stopShot + seconds);
            float left = 1 - stopShot / StopShotTime;
            Cue.Body.AngularDrag = 1 + 21 * left * left;
        }
        SlowDown(Cue, seconds);
        foreach (Roller other in others) SlowDown(other, seconds);
    }

    private static float Cosine(float degrees) => MathF.Cos(degrees * MathF.PI / 180);

    protected virtual void SlowDown(Roller ball, float seconds)
    {
        if (!ball.OnTable) return;
        if (ball.Paused > 0)
        {
            ball.Paused -= seconds;
            return;
        }
        Ball body = ball.Body;
        float speed = body.Velocity.Length();
        if (speed < 1e-5f) return;
        if (speed <= 0.1f && body.AngularVelocity.Length() <= 0.9f)
            (body.Velocity, body.AngularVelocity, body.Drag) = (default, default, BallDrag);
        else body.Drag = speed switch { > 0.8f => BallDrag, > 0.5f => 0.4f, > 0.2f => 0.6f, > 0.01f => 0.8f, _ => BallDrag };
    }

    // ---- afterwards

    private bool AllRest()
    {
        if (IsMoving(Cue)) return false;
        foreach (Roller other in others)
            if (IsMoving(other)) return false;
        return true;

        static bool IsMoving(Roller ball) => ball.OnTable && ball.Body.Velocity.LengthSquared() >= 1e-10f;
    }
}
