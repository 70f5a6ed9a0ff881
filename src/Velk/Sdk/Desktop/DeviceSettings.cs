using System.Text.Json;

namespace Velk.Sdk;

public enum VideoOutcome
{
    Watched,

    /// <summary>The player closes the video before its end.</summary>
    Refused,

    /// <summary>The video never says how it ended.</summary>
    Silent,

    /// <summary>There are no videos.</summary>
    None,
}

/// <summary>
/// What a tester may change about the device: the file "device.json" in the player's folder. Whatever it leaves out is as
/// usual.
/// </summary>
public sealed class DeviceSettings
{
    private const string FileName = "device.json";

    /// <summary>Two letters, such as "DE"; empty for the computer's own.</summary>
    public string country = "";

    public bool isOffline;

    /// <summary>How rewarded videos end: 0 watched, 1 refused, 2 never, 3 there are none.</summary>
    public VideoOutcome video;

    /// <summary>The host of the game's server; empty while there is none.</summary>
    public string server = "";

    /// <summary>What the player shares.</summary>
    public string shareLink = "https://velk.example";

    /// <summary>What can be tuned without a new release; they go before the program's own.</summary>
    public Dictionary<string, string> onlineParameters = [];

    public static DeviceSettings Load(string folder)
    {
        string file = Path.Combine(folder, FileName);
        if (!File.Exists(file)) return new();
        try
        {
            return RecordJson.Read<DeviceSettings>(File.ReadAllText(file)) ?? new();
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The settings in {file} are passed over: {error.Message}");
            return new();
        }
    }
}
