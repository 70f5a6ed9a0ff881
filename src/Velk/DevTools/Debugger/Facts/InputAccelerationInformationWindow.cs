using System.Numerics;

namespace NewVelk;

public sealed class InputAccelerationInformationWindow : FactsWindow
{
    /// <summary>Those of the last frame; a desktop makes none.</summary>
    internal IReadOnlyList<Measurement> Measurements { get; init; } = [];

    internal static string FormatAccelerationEvent(Measurement one) => $"{Write(one.Acceleration)}, {Write(one.Seconds)}";

    internal static string FormatAccelerationEventList(IEnumerable<Measurement> events) => List(events, FormatAccelerationEvent);

    protected override void DrawScrollableContent() => Facts("Input Acceleration Information",
        ("Acceleration", Measurements.Count > 0 ? Measurements[^1].Acceleration : Vector3.Zero),
        ("Acceleration Event Count", Measurements.Count),
        ("Acceleration Events", FormatAccelerationEventList(Measurements)));

    /// <param name="Seconds">Since the one before.</param>
    internal readonly record struct Measurement(Vector3 Acceleration, float Seconds);
}
