using Velk.Sdk;

namespace Velk.Desktop.Services;

/// <summary>Puts this computer in the place of the phone that the game was made for.</summary>
internal static class DesktopServices
{
    private const string EventLog = "events.log";

    /// <summary>Opens the file to which the game's reports go. It is closed after the game.</summary>
    public static EventFile OpenEvents(string dataFolder) => new(Path.Combine(dataFolder, EventLog));

    /// <summary>Must come before the game starts.</summary>
    /// <param name="events">Null for a game on which nobody reports.</param>
    public static void Begin(EventFile? events) =>
        AndroidClass.Sdk = new DesktopSdk { Prompts = DeviceOverlay.Instance, OnlineParameters = DesktopSdk.Tuning, Events = events };
}
