using System.Text.Json;

namespace Velk.Sdk;

/// <summary>
/// What a tester may change about the device: the file "device.json" in the player's folder. Whatever it leaves out is as
/// usual.
/// </summary>
public sealed class DeviceSettings
{
    private const string FileName = "device.json";

    /// <summary>Whether testers play, who get a log and tools.</summary>
    public bool isForTesters;

    /// <summary>Two letters, such as "DE"; empty for the computer's own.</summary>
    public string country = "";

    public bool isOffline;

    /// <summary>How rewarded videos end: a name of <see cref="VideoOutcome"/>.</summary>
    public string video = nameof(VideoOutcome.Watched);

    /// <summary>The host of the game's server; empty while there is none.</summary>
    public string server = "";

    /// <summary>Under which id the server knows the player's account; the same on all his machines. Empty for one of this machine alone.</summary>
    public string account = "";

    /// <summary>What the player shares.</summary>
    public string shareLink = "https://velk.example";

    /// <summary>What the account is called; empty for the computer's user.</summary>
    public string playerName = "";

    /// <summary>What can be tuned without a new release; they go before the program's own.</summary>
    public Dictionary<string, string> onlineParameters = [];

    public VideoOutcome Video => Enum.TryParse(video, ignoreCase: true, out VideoOutcome outcome) ? outcome : VideoOutcome.Watched;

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
