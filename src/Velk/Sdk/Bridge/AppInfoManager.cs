using GameFramework;

namespace Velk.Sdk;

/// <summary>What the device knows of this installation. Online parameters are absent so far.</summary>
public sealed class AppInfoManager
{
    private static readonly PerGame<AppInfoManager> instance = new(static () => new());

    private int channelId = -1;

    public static AppInfoManager Instance => instance.Value;

    /// <summary>Whether the player began with this version, and did not come from an earlier one.</summary>
    public bool IsInstallVersion() => true;

    /// <summary>The group of players in a comparison of ways to begin; -1 when he is in none.</summary>
    public int GetAppChannelId() => channelId;

    public void SetAppChannelId(int id) => channelId = id;

    public void SetGameId(int id) { }

    /// <summary>An online parameter by its name; null when there is none.</summary>
    public string? GetOnlineConfigParams(string name) => null;

    /// <summary>The number of the device's language; 0, English, when it has none or the services of the device are passed over.</summary>
    public int GetLocaleLanguageCode() => AppSetting.IsIgnoreSDK ? 0 : DeviceLanguage.Code;

    /// <summary>The number of the device's region: 1 where Chinese is written in simplified letters.</summary>
    public int GetSystemLanguage() => GetLocaleLanguageCode() == DeviceLanguage.SimplifiedChinese ? 1 : 0;
}
