using System.Collections;

namespace Velk.Sdk;

/// <summary>Small services of the device. They answer as absent so far.</summary>
public sealed class SDKToolManager
{
    private static readonly PerGame<SDKToolManager> instance = new(static () => new());

    public static SDKToolManager Instance => instance.Value;

    /// <summary>Whether this is a build for testing.</summary>
    public bool IsDebugVer;

    /// <summary>How the bundles of each game are delivered, by its name; null when nobody says.</summary>
    public Dictionary<string, GameInfo>? dicGameInfo;

    /// <summary>Whether the home of the games is a scene of ours.</summary>
    public bool IsGameHomeEngine => true;

    /// <summary>Told of every short text that the player is to see; nothing shows them yet.</summary>
    public event Action<string>? Toasted;

    public void ShowToast(string text) => Toasted?.Invoke(text);

    public void EngineGameStart_Override() { }

    /// <summary>Whether a released game may write a log.</summary>
    public bool IsSupportLogStatic() => false;

    /// <summary>Milliseconds of the server's clock, less eight hours; 0 when nobody knows it.</summary>
    public long GetServerTimeByServerTimeZone() => 0;

    public void VibrateStatic_Override(long milliseconds, int shakeLevel) { }

    /// <summary>Opens the platform's page with more games.</summary>
    public void ShowUnionGameStatic(int engineType, string gameName) { }

    /// <summary>Goes back to the platform's home of the games.</summary>
    public void GoUnionGameHomeStatic() { }

    public int GetDaysByFirstLaunch() => 0;

    /// <summary>Ends once it is known how the bundles of each game are delivered.</summary>
    public IEnumerator AwaitLoadGameInfo()
    {
        yield break;
    }

    public GPAssetPackType GetGameAssetType(string gameName) => dicGameInfo?.GetValueOrDefault(gameName)?.GPAssetPackType ?? GPAssetPackType.Disable;

    /// <inheritdoc cref="ISDK.GetGoogleAssetPath"/>
    public string GetGoogleAssetPath(string moduleName) => ORVSDKManager.Instance.otherPlatformSdk?.GetGoogleAssetPath(moduleName) ?? "";
}
