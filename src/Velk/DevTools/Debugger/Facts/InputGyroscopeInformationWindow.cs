using System.Numerics;

namespace NewVelk;

public sealed class InputGyroscopeInformationWindow : SensorWindow
{
    /// <summary>Null while the sensor is off.</summary>
    internal Reading? Last { get; init; }

    protected override void DrawScrollableContent() => Sensor("Input Gyroscope Information",
        [("Enabled", Last != null)],
        Last == null ? [] :
        [
            ("Update Interval", Last.UpdateInterval),
            ("Attitude", Last.Attitude),
            ("Gravity", Last.Gravity),
            ("Rotation Rate", Last.RotationRate),
            ("Rotation Rate Unbiased", Last.RotationRateUnbiased),
            ("User Acceleration", Last.UserAcceleration),
        ]);

    /// <param name="Attitude">Three angles in degrees.</param>
    internal sealed record Reading(
        float UpdateInterval, Vector3 Attitude, Vector3 Gravity, Vector3 RotationRate, Vector3 RotationRateUnbiased, Vector3 UserAcceleration);
}
