using System.Numerics;

namespace NewVelk;

public sealed class InputCompassInformationWindow : SensorWindow
{
    /// <summary>Null while the sensor is off.</summary>
    internal Reading? Last { get; init; }

    protected override void DrawScrollableContent() => Sensor("Input Compass Information",
        [("Enabled", Last != null)],
        Last == null ? [] :
        [
            ("Heading Accuracy", Last.HeadingAccuracy),
            ("Magnetic Heading", Last.MagneticHeading),
            ("Raw Vector", Last.RawVector),
            ("Timestamp", Last.Timestamp),
            ("True Heading", Last.TrueHeading),
        ]);

    internal sealed record Reading(float HeadingAccuracy, float MagneticHeading, Vector3 RawVector, double Timestamp, float TrueHeading);
}
