using System.Numerics;

namespace Engine;

/// <summary>
/// Turns in degrees, in a left-handed space with y up: a positive yaw is clockwise seen from above.
/// A turn by (x, y, z) degrees rolls about z first, then pitches about x, then yaws about y.
/// </summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180, ToDegrees = 180 / MathF.PI;

    public static Quaternion Turn(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Quaternion Turn(float x, float y, float z) => Turn(new Vector3(x, y, z));

    /// <summary>The degrees that <see cref="Turn(Vector3)"/> takes, each from 0 up to 360.</summary>
    public static Vector3 Of(Quaternion turn)
    {
        Quaternion q = Quaternion.Normalize(turn);
        float sinPitch = 2 * (q.W * q.X - q.Y * q.Z);
        Vector3 radians;
        if (MathF.Abs(sinPitch) > 0.999999f)
            radians = new(MathF.CopySign(MathF.PI / 2, sinPitch), MathF.Atan2(-2 * (q.X * q.Z - q.W * q.Y), 1 - 2 * (q.Y * q.Y + q.Z * q.Z)), 0);
        else
            radians = new(
                MathF.Asin(sinPitch),
                MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
                MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)));
        return new(Around(radians.X * ToDegrees), Around(radians.Y * ToDegrees), Around(radians.Z * ToDegrees));
    }

    /// <summary>The same angle from 0 up to 360.</summary>
    public static float Around(float degrees)
    {
        float rest = degrees % 360;
        if (rest < 0) rest += 360;
        return rest >= 360 ? 0 : rest;
    }

    /// <summary>The shortest way from one angle to another, from -180 to 180.</summary>
    public static float Between(float from, float to)
    {
        float way = Around(to - from);
        return way > 180 ? way - 360 : way;
    }

    /// <summary>The turn that makes z look along a direction.</summary>
    public static Quaternion Look(Vector3 direction) => Look(direction, Vector3.UnitY);

    public static Quaternion Look(Vector3 direction, Vector3 up)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        Vector3 forward = Vector3.Normalize(direction);
        Vector3 right = Vector3.Cross(up, forward);
        right = right.LengthSquared() < 1e-12f ? Vector3.UnitX : Vector3.Normalize(right);
        Vector3 over = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new(
            right.X, right.Y, right.Z, 0,
            over.X, over.Y, over.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>The angle between two directions, from 0 to 180.</summary>
    public static float Between(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * ToDegrees;
    }
}
