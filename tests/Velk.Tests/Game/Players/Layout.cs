using System.Numerics;

namespace Velk.Tests.Game.Players;

/// <summary>An object ball on the table. Places are (x, z) about the table's middle.</summary>
/// <param name="Number">Its place in the rack.</param>
public readonly record struct Spot(int Number, Vector2 Place);

/// <summary>Where the balls lie between two shots.</summary>
/// <param name="CueSize">Size of the cue ball in eat-ball levels, else 0.</param>
public sealed record Layout(Vector2 Cue, int CueSize, Spot[] Balls);

/// <summary>One stroke.</summary>
/// <param name="Yaw">Direction in degrees: 0 is +z, 90 is +x.</param>
/// <param name="Power">0 to 1, as the power slider gives it.</param>
/// <param name="Spin">Where the tip meets the cue ball, as a fraction of its diameter: x to the right, y up.</param>
public readonly record struct Shot(float Yaw, float Power, Vector2 Spin = default)
{
    public Vector2 Direction => new(MathF.Sin(Yaw * MathF.PI / 180), MathF.Cos(Yaw * MathF.PI / 180));

    public static float YawOf(Vector2 direction) => MathF.Atan2(direction.X, direction.Y) * 180 / MathF.PI;
}

/// <summary>What a stroke did.</summary>
/// <param name="Gone">Object balls that were potted or eaten, in order.</param>
/// <param name="Scratch">The cue ball was potted; it lies at its return place in <paramref name="After"/>.</param>
public sealed record Outcome(Layout After, IReadOnlyList<int> Gone, bool Scratch);
