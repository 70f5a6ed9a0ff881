using System.Collections;
using GameFramework;

namespace Velk.Sdk;

/// <summary>Small services of the device: short texts, pages, sounds, the server's clock, notifications, addresses.</summary>
public sealed partial class SDKToolManager : SdkManager
{
    /// <summary>Milliseconds by which the server's own clock is ahead of the world's.</summary>
    private const long ServerTimeDifference = 28_800_000;

    private static readonly PersistentComponent<SDKToolManager> instance = new(ORVSDKManager.adsObjName);

    public static SDKToolManager Instance => instance.Value;

    /// <summary>Whether this is a build for testing.</summary>
    public bool IsDebugVer;

    /// <summary>Told of every short text that the player is to see.</summary>
    public event Action<string>? Toasted;

    /// <summary>Whether the home of the games is a scene of ours.</summary>
    public bool IsGameHomeEngine => GetGameHomePageEngineStatic() == 1;

    /// <summary>Shows a short text for a moment.</summary>
    public void ShowToast(string msg)
    {
        Sdk?.ShowToast(msg);
        Toasted?.Invoke(msg);
    }

    /// <summary>Tells the device that the game has started.</summary>
    public void EngineGameStart_Override() => EngineGameStart();

    /// <summary>Milliseconds of the world's clock as the server knows it; 0 when nobody knows it.</summary>
    public long GetServerTimeStaticZeroZone() => GetServerTimeStatic();

    /// <summary>Milliseconds of the server's own clock, less eight hours; 0 when nobody knows it.</summary>
    public long GetServerTimeByServerTimeZone() =>
        GetServerTimeByServerTimeZoneStatic() is var time and not 0 ? time - ServerTimeDifference : 0;

    /// <summary>Lets the device vibrate, if the player likes that.</summary>
    public void VibrateStatic_Override(long milliseconds, int shakeLevel)
    {
        if (GlobalData.Vibration != 0) VibrateStatic(milliseconds, shakeLevel);
    }

    /// <summary>Opens the device's page of settings.</summary>
    /// <param name="pageTitle">Empty for the usual one.</param>
    public void StartSettingStatic_M(string pageTitle) =>
        StartSettingStatic(string.IsNullOrEmpty(pageTitle) && LangModule.IsChinaPhone ? "更多设置" : pageTitle);

    public void CreateNotify(NotifyData notifyData) => GameShowDelayNotify(RecordJson.Write(notifyData));

    /// <param name="NotifyId">Empty for all.</param>
    public void ClearNotify(string NotifyId) => GameClearLocalNotify(NotifyId);

    /// <summary>Asks the player whether the game may send notifications, unless he has said yes.</summary>
    public void CheckAllowedUserNotification()
    {
        int isAllowed = IsAllowedUserNotificationStatic();
        CLog.SDKLog("检查APP是否拥有消息权限结果=" + isAllowed);
        if (isAllowed != 0) return;
        CLog.SDKLog("请求开启通知权限");
        ShowAllowedUserNotificationStatic();
    }

    public void CreateUserNotificationInfoStatic_Override(string title, string content, string dateStr, int type)
    {
        if (IsAllowedUserNotificationStatic() != 0) CreateUserNotificationInfoStatic(title, content, dateStr, type);
    }

    public void CreateBadgeNumberNotificationInfoStatic_Override(string dateStr)
    {
        if (IsAllowedUserNotificationStatic() != 0) CreateBadgeNumberNotificationInfoStatic(dateStr);
    }

    /// <summary>What the notification carried with which the game was opened; empty texts without one.</summary>
    public NotifyParams GetNotifyParams()
    {
        Dictionary<string, object?>? intent = Util.DataParse(GetGlobeIntent());
        return new() { CM_TYPE = intent.Text("CM_TYPE"), CM_ACTION = intent.Text("CM_ACTION"), CM_DATAFIELD = intent.Text("CM_DATAFIELD") };
    }

    public void CleanAllFileCache()
    {
        CLog.DefaultLog("CleanAllFileCache清除缓存");
        ORVSDKManager.Instance.otherPlatformSdk?.CleanAllFileCache();
    }

    public void AppQuit() => Game.Quit();

    protected internal override bool Hear(string message, string text)
    {
        switch (message)
        {
            case "checkTestModeCallback": OnTestModeChecked(text); return true;
            case "downloadGoogleAssetSuccessCallBack" or "downloadGoogleAssetFailCallBack" or "downloadGoogleAssetScheduleCallBack":
                OnAssetPack(message, text);
                return true;
            default: return HearAnswer(message, text);
        }
    }

    protected override void OnWake() => IsDebugVer = AppSetting.IsIgnoreSDK || IsDebugVersion();

    protected override void OnStart()
    {
        if (!AppSetting.IsVersionPackage && IsDebugVer) ShowToast("请注意，这个包是测试包！！！！");
        InitConfig();
        StartRoutine(LoadGameInfo());
    }
}
