using GameFramework;

namespace Velk.Sdk;

// The services as the device offers them.
public sealed partial class AppInfoManager
{
    private static readonly AppInfoAndroid phone = new();

    private static ISDK? Sdk => ORVSDKManager.Route(phone);

    // The program and how it was installed.
    public string? GetPackageName() => Sdk?.GetPackageName();
    public string? GetVersionName() => Sdk?.GetVersionName();
    public string? GetInstallVersion() => Sdk?.GetInstallVersion();
    public bool IsInstallVersion() => Sdk?.IsInstallVersion() ?? false;
    public string? GetAppChannel() => Sdk?.GetAppChannel();
    public int GetAppChannelId() => Sdk?.GetAppChannelId() ?? 0;
    public void SetAppChannelId(int channelId) => Sdk?.SetAppChannelId(channelId);
    internal string? GetChannelInfoStatic() => Sdk?.GetChannelInfoStatic();
    public bool IsFirstStartVer() => Sdk?.IsFirstStartVer() ?? false;
    public int GetStartNum() => Sdk?.GetStartNum() ?? 0;
    public long GetFirstInstallTime() => Sdk?.GetFirstInstallTime() ?? 0;
    public long GetAppLastLaunchTimeStatic() => Sdk?.GetAppLastLaunchTimeStatic() ?? 0;
    public long GetAppBuildTime() => Sdk?.GetAppBuildTime() ?? 0;
    public string? GetUmengAppKey() => Sdk?.GetUmengAppKey();
    public int GetPublishCountryCode() => Sdk?.GetPublishCountryCode() ?? 0;
    public int GetDesignModeStatic() => Sdk?.GetDesignModeStatic() ?? 0;
    public bool ShowMoreGameStatic() => Sdk?.ShowMoreGameStatic() ?? false;

    // The device and where it is.
    public int GetScreenWidth() => Sdk?.GetScreenWidth() ?? 0;
    public int GetScreenHeight() => Sdk?.GetScreenHeight() ?? 0;
    public int GetSystemLanguage() => Sdk?.GetSystemLanguage() ?? 0;
    public int GetLocaleLanguageCode() => Sdk?.GetLocaleLanguageCode() ?? 0;
    public int GetLocaleCountryCode() => Sdk?.GetLocaleCountryCode() ?? 0;
    public string? GetOsCountryCode() => Sdk?.GetOsCountryCode();
    internal void GetOnlineOsCountryCode() => Sdk?.GetOnlineOsCountryCode();
    public int GetDeviceLocalStatic() => Sdk?.GetDeviceLocalStatic() ?? 0;
    public string? GetDeviceId() => Sdk?.GetDeviceId();
    public string? GetUUID() => Sdk?.GetUUID();
    public string? GetPhoneInfo() => Sdk?.GetPhoneInfo();
    public string? GetLocalMacAddress() => Sdk?.GetLocalMacAddress();
    public bool IsWifi() => Sdk?.IsWifi() ?? false;
    public bool IsRootSystem() => Sdk?.IsRootSystem() ?? false;
    public int GetSDAvailableSizeStatic() => Sdk?.GetSDAvailableSizeStatic() ?? 0;

    // Online parameters: what can be tuned without a new release.
    public string? GetOnlineConfigParams(string param) => Sdk?.GetOnlineConfigParams(param);
    public string? GetOnlineConfigParamsByAppVer(string param) => Sdk?.GetOnlineConfigParamsByAppVer(param);
    public string? GetAllOnlineConfigParamsStatic() => Sdk?.GetAllOnlineConfigParamsStatic();

    // Pages of the device.
    public void ShowPreferences() => Sdk?.ShowPreferences();
    public void JumpToAppSetting() => Sdk?.JumpToAppSetting();
    public void OpenPrivacyRecallActStatic() => Sdk?.OpenPrivacyRecallActStatic();
    public void JumpToPermissionSettingStatic() => Sdk?.JumpToPermissionSettingStatic();
    public bool ShowPrivacyRecallStatic() => Sdk?.ShowPrivacyRecallStatic() ?? false;

    // Numbers by which the device can be told apart. Some are known only to the platform of a mini-game.
    public string? GetIDFA() => Told(LogTAG.SDK, Sdk?.GetIDFA());
    public string? GetAndroidId() => Told(LogTAG.SDK, Sdk?.GetAndroidId());
    public string? GetIMEI() => Told(LogTAG.SDK, Sdk?.GetIMEI());
    public string? GetIMSI() => Told(LogTAG.SDK, Sdk?.GetIMSI());

    public string? GetOrvId()
    {
        CLog.SDKLog("获取设备ID：");
        return Sdk?.GetOrvId();
    }

    /// <summary>Whether the player lets himself be tracked: 1 when he does.</summary>
    public int GetATTrackStateStatic() => Told(LogTAG.SDK, Sdk?.GetATTrackStateStatic() ?? 0);

    public void ShowAllowedUserATTrackStatic()
    {
        Sdk?.ShowAllowedUserATTrackStatic();
        Tell(LogTAG.SDK);
    }
}
