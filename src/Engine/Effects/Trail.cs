using System.Numerics;

namespace Engine.Effects;

/// <summary>Remembers the way of a moving effect, so that what it threw off stays where it was.</summary>
internal sealed class Trail
{
    private const int Length = 64;

    private readonly (double Time, Vector3 Place)[] points = new (double, Vector3)[Length];
    private int count;
    private Matrix4x4 toWorld;

    public void Clear() => count = 0;

    /// <param name="time">When it is there, in the effect's seconds.</param>
    /// <param name="toWorld">Takes the effect's pixels into the world.</param>
    /// <param name="memory">How many seconds the way back must reach.</param>
    public void Add(double time, in Matrix4x4 toWorld, double memory)
    {
        this.toWorld = toWorld;
        if (count > 0 && time < Point(0).Time) Clear();
        // The latest point moves along until it is far enough in time from the one before.
        if (count < 2 || time - Point(1).Time > memory / (Length - 2)) count++;
        Point(0) = (time, toWorld.Translation);
    }

    /// <summary>The way back to where the effect was at a time, in its pixels.</summary>
    public Vector2 Since(double time)
    {
        if (count == 0) return default;
        int kept = Math.Min(count, Length), back = 0;
        while (back < kept - 1 && Point(back).Time > time) back++;
        (double Time, Vector3 Place) then = Point(back);
        if (back > 0 && then.Time <= time)
        {
            (double Time, Vector3 Place) next = Point(back - 1);
            then.Place = Vector3.Lerp(then.Place, next.Place, (float)((time - then.Time) / (next.Time - then.Time)));
        }
        Vector3 way = then.Place - toWorld.Translation;
        Vector3 right = new(toWorld.M11, toWorld.M12, toWorld.M13), up = new(toWorld.M21, toWorld.M22, toWorld.M23);
        return new(Share(way, right), Share(way, up));

        static float Share(Vector3 way, Vector3 axis) => axis == Vector3.Zero ? 0 : Vector3.Dot(way, axis) / axis.LengthSquared();
    }

    private ref (double Time, Vector3 Place) Point(int back) => ref points[(count - 1 - back) % Length];
}
