namespace NewVelk;

public sealed class InputLocationInformationWindow : SensorWindow
{
    /// <summary>Null while the service is stopped.</summary>
    internal Reading? Last { get; init; }

    protected override void DrawScrollableContent() => Sensor("Input Location Information",
        [("Is Enabled By User", false), ("Status", Last == null ? "Stopped" : "Running")],
        Last == null ? [] :
        [
            ("Horizontal Accuracy", Last.HorizontalAccuracy),
            ("Vertical Accuracy", Last.VerticalAccuracy),
            ("Longitude", Last.Longitude),
            ("Latitude", Last.Latitude),
            ("Altitude", Last.Altitude),
            ("Timestamp", Last.Timestamp),
        ]);

    internal sealed record Reading(float HorizontalAccuracy, float VerticalAccuracy, float Longitude, float Latitude, float Altitude, double Timestamp);
}
