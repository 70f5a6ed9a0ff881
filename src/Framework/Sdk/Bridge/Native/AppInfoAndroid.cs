using GameFramework;

namespace Velk.Sdk;

/// <summary>What the phone knows of the program and of itself.</summary>
public sealed class AppInfoAndroid() : AndroidBridge(LogTAG.SDK)
{
    public override string? GetPackageName() => Ask<string>();
    public override string? GetVersionName() => Ask<string>();
    public override string? GetInstallVersion() => Ask<string>();
    public override bool IsInstallVersion() => Ask<bool>();
    public override string? GetAppChannel() => Ask<string>();
    public override int GetAppChannelId() => Ask<int>();
    public override void SetAppChannelId(int channelId) => Call([channelId]);
    public override bool IsFirstStartVer() => Ask<bool>();
    public override int GetStartNum() => Ask<int>();
    public override long GetFirstInstallTime() => Ask<long>();
    public override int GetScreenWidth() => Ask<int>();
    public override int GetScreenHeight() => Ask<int>();
    public override int GetSystemLanguage() => Ask<int>();
    public override string? GetDeviceId() => Ask<string>();
    public override string? GetUUID() => Ask<string>();
    public override bool IsWifi() => Ask<bool>();
    public override bool IsRootSystem() => Ask<bool>();
    public override string? GetOsCountryCode() => Ask<string>();
    public override int GetPublishCountryCode() => Ask<int>();
    public override string? GetPhoneInfo() => Ask<string>();
    public override string? GetLocalMacAddress() => Ask<string>();
    public override string? GetAndroidId() => Ask<string>();
    public override string? GetIMEI() => Ask<string>();
    public override string? GetIMSI() => Ask<string>();
    public override long GetAppBuildTime() => Ask<long>();
    public override void ShowPreferences() => Call();
    public override int GetSDAvailableSizeStatic() => Ask<int>();
    public override int GetDesignModeStatic() => Ask<int>();
    public override bool ShowMoreGameStatic() => Ask<bool>();
    public override string? GetOnlineConfigParams(string param) => Ask<string>([param], AndroidClass.BaseActivityHelper);
    public override string? GetOnlineConfigParamsByAppVer(string param) => Ask<string>([param], AndroidClass.BaseActivityHelper);
    public override void SetGameId(int gameId) => Call([gameId]);
    public override int GetDeviceLocalStatic() => Ask<int>();
    public override void JumpToAppSetting() => Call();
    public override void GetOnlineOsCountryCode() => Call();
    public override int GetLocaleLanguageCode() => Ask<int>();
    public override long GetAppLastLaunchTimeStatic() => Ask<long>();
    public override string? GetUmengAppKey() => Ask<string>(on: AndroidClass.UserAppHelper);
    /// <summary>The phone has no method of its own for it.</summary>
    public override string? GetOrvId() => GetUmengAppKey();

    public override string? GetAllOnlineConfigParamsStatic() => Ask<string>();
    public override void OpenPrivacyRecallActStatic() => Call();
    public override void JumpToPermissionSettingStatic() => Call();
    public override bool ShowPrivacyRecallStatic() => Ask<bool>();
    public override int GetLocaleCountryCode() => Ask<int>();
    public override string? GetChannelInfoStatic() => Ask<string>();
}
