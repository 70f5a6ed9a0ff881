using Velk.Sdk;

namespace NewVelk;

public sealed class SystemInformationWindow : FactsWindow
{
    private const int Megabyte = 1024 * 1024;

    /// <summary>Asked for once: the log tells of every question.</summary>
    private string Id => field ??= Host.Device.Id is { Length: > 0 } id ? id : AppInfoManager.Instance.GetDeviceId() ?? "";

    /// <param name="level">From 0 to 1; less when nobody knows.</param>
    internal static string FormatBatteryLevel(float level) => level < 0 ? "Unavailable" : Format($"{level * 100:F0}%");

    protected override void DrawScrollableContent()
    {
        Device device = Host.Device;
        Facts("System Information",
            ("Device Unique ID", Id),
            ("Device Name", device.Name),
            ("Device Type", device.Platform),
            ("Device Model", device.Model),
            ("Processor Type", device.Processor),
            ("Processor Count", device.ProcessorCount),
            ("Processor Frequency", Unknown),
            ("System Memory Size", $"{device.Memory / Megabyte} MB"),
            ("Operating System Family", Environment.OSVersion.Platform),
            ("Operating System", device.OperatingSystem),
            ("Battery Status", Unknown),
            ("Battery Level", FormatBatteryLevel(device.BatteryLevel)),
            ("Supports Audio", Host.Audio.Device != null),
            ("Supports Location Service", false),
            ("Supports Accelerometer", false),
            ("Supports Gyroscope", false),
            ("Supports Vibration", false));
    }
}
