/*
 * Passes the game's calls on to the ISDK that Route yields at that moment. Without one, a command
 * does nothing and a question gets false, 0 or null, so callers must be ready to read those as
 * "not known". Requests that take time return nothing here; their answers arrive as messages in
 * Hear, which hands them to the class's callbacks and events. Some internal forwarders are the raw
 * half of a pair whose wrapper first stores a callback, tests a permission or fills in a value, so
 * callers should go through the wrapper.
 */
using GameFramework;

namespace Velk.Sdk;

// The services as the device offers them.
public sealed partial class SDKToolManager
{
    /// <summary>
    /// Made once for the type and handed to Route. No forwarder calls it directly, so what Route
    /// returns is what gets used.
    /// </summary>
    private static readonly SDKToolAndroid phone = new();

    /// <summary>
    /// Asks Route anew at each access instead of keeping the result, so a forwarder follows
    /// whatever Route returns at that moment. Null is a normal outcome, which is why the callers
    /// use "?." and give a fallback.
    /// </summary>
    private static ISDK? Sdk => ORVSDKManager.Route(phone);

    // Messages, pages and links.
    public void ShowExitDialog() => Sdk?.ShowExitDialog();
    public void OpenUrl(string url) => Sdk?.OpenUrl(url);
    public void CopyMsgToClipboard(string msg) => Sdk?.CopyMsgToClipboard(msg);
    public string? GetClipboardMsg() => Sdk?.GetClipboardMsg();
    public void Copy2SystemDCIM(string copyFile) => Sdk?.Copy2SystemDCIM(copyFile);
    public void GotoAppStore(string packageName) => Sdk?.GotoAppStore(packageName);
    public void OpenApp(int id) => Sdk?.OpenApp(id);
    public bool IsAppInstalled(int id) => Sdk?.IsAppInstalled(id) ?? false;
    public bool CheckCanOpenAppStatic(string packageName, string appleUrl) => Sdk?.CheckCanOpenAppStatic(packageName, appleUrl) ?? false;
    public bool OpenJumpAppActionStatic(string packageName, string appleUrl) =>
        Sdk?.OpenJumpAppActionStatic(packageName, appleUrl) ?? false;
    public void GotoTermsServiceStatic() => Sdk?.GotoTermsServiceStatic();
    public void GotoPrivacyPolicyStatic() => Sdk?.GotoPrivacyPolicyStatic();
    public bool IsShowPolicy() => Sdk?.IsShowPolicy() ?? false;
    public bool IsShowRealNameRegistration() => Sdk?.IsShowRealNameRegistration() ?? false;
    public bool IsShowContactInformation() => Sdk?.IsShowContactInformation() ?? false;
    public int GetGameBanHaoType() => Sdk?.GetGameBanHaoType() ?? 0;
    public void ShowGameBanHao() => Sdk?.ShowGameBanHao();
    public void OpenOppoGameCenterStatic() => Sdk?.OpenOppoGameCenterStatic();
    /// <summary>
    /// Takes the title as it stands; StartSettingStatic_M puts in the default title for phones in
    /// China.
    /// </summary>
    internal void StartSettingStatic(string pageTitle) => Sdk?.StartSettingStatic(pageTitle);
    public bool IsShowMoreSettingStatic() => Sdk?.IsShowMoreSettingStatic() ?? false;
    public void SetForbiddenBackPressStatic(bool forbidden) => Sdk?.SetForbiddenBackPressStatic(forbidden);
    public int GetKeyboardHeightStatic() => Sdk?.GetKeyboardHeightStatic() ?? 0;
    /// <summary>
    /// The chosen path comes later with serverFileSelectorCallBack. FileSelector stores the
    /// listener before it calls this, so that the answer finds it.
    /// </summary>
    internal void FileSelectorStatic(string fileFormat) => Sdk?.FileSelectorStatic(fileFormat);

    // The device, the program and the clock.
    public void VibrateStatic(long milliseconds, int shakeLevel) => Sdk?.VibrateStatic(milliseconds, shakeLevel);
    public string? GetNetworkTypeStatic() => Sdk?.GetNetworkTypeStatic();
    public int GetNetworkingStateStatic() => Sdk?.GetNetworkingStateStatic() ?? 0;
    public int GetDurationTimeStatic() => Sdk?.GetDurationTimeStatic() ?? 0;
    public int GetDaysByFirstLaunch() => Sdk?.GetDaysByFirstLaunch() ?? 0;
    public string? GetPreviousVersion() => Sdk?.GetPreviousVersion();
    public bool OnlineResStatic() => Sdk?.OnlineResStatic() ?? false;
    public bool IsCurrentVersionOnlineParam() => Sdk?.IsCurrentVersionOnlineParam() ?? false;
    public string? GetShiLingTiShiStatic() => Sdk?.GetShiLingTiShiStatic();
    public int GetAppInfoPageVersion() => Sdk?.GetAppInfoPageVersion() ?? 0;
    /// <summary>
    /// The fallback 0 doubles as "time unknown", so test for 0 before calculating with it.
    /// </summary>
    internal long GetServerTimeStatic() => Sdk?.GetServerTimeStatic() ?? 0;
    /// <summary>
    /// Still on the server's own clock. GetServerTimeByServerTimeZone takes off 28,800,000 ms (8 ×
    /// 3,600,000) but leaves 0 alone, since an unknown time would otherwise turn into a negative
    /// one.
    /// </summary>
    internal long GetServerTimeByServerTimeZoneStatic() => Sdk?.GetServerTimeByServerTimeZoneStatic() ?? 0;
    /// <summary>
    /// OnWake reads this once into IsDebugVer, and the other checks use that field. With no SDK it
    /// is false, and the build counts as a test build only if AppSetting.IsIgnoreSDK is set.
    /// </summary>
    public bool IsDebugVersion() => Sdk?.IsDebugVersion() ?? false;
    public void SetAppDebugStatic(int debug) => Sdk?.SetAppDebugStatic(debug);
    public int GetAppDebugStatic(int debugLevel) => Sdk?.GetAppDebugStatic(debugLevel) ?? 0;
    public bool IsSupportLogStatic() => Sdk?.IsSupportLogStatic() ?? false;
    public bool IsAutomationTestStatic() => Sdk?.IsAutomationTestStatic() ?? false;
    /// <summary>
    /// The answer comes as checkTestModeCallback and sets IntranetResult. IsCanShowGM clears the
    /// old flags before calling; if no answer comes, its wait ends after 10 real seconds.
    /// </summary>
    public void CheckTestModeStatic() => Sdk?.CheckTestModeStatic();
    /// <summary>
    /// GetNotifyParams parses this text as JSON to find what a notification carried.
    /// </summary>
    public string? GetGlobeIntent() => Sdk?.GetGlobeIntent();
    public void SetGlobeIntent(string value) => Sdk?.SetGlobeIntent(value);
    public void SetUserProperty(string jsonString, bool isSaveToLocal) => Sdk?.SetUserProperty(jsonString, isSaveToLocal);
    internal void EngineGameStart() => Sdk?.EngineGameStart();

    // Sounds that the device plays itself.
    public void PreloadEffect(string path) => Sdk?.PreloadEffect(path);
    /// <summary>
    /// Pausing, resuming and stopping go by a soundId, while preloading and unloading go by path.
    /// With no SDK the result is 0.
    /// </summary>
    public int PlayEffect(string path, bool isLoop) => Sdk?.PlayEffect(path, isLoop) ?? 0;
    public int PlayEffect(string path, bool isLoop, float pitch, float pan, float gain) =>
        Sdk?.PlayEffect(path, isLoop, pitch, pan, gain) ?? 0;
    public void PauseEffect(int soundId) => Sdk?.PauseEffect(soundId);
    public void ResumeEffect(int soundId) => Sdk?.ResumeEffect(soundId);
    public void StopEffect(int soundId) => Sdk?.StopEffect(soundId);
    public void SetEffectsVolume(float volume) => Sdk?.SetEffectsVolume(volume);
    public void UnloadEffect(string path) => Sdk?.UnloadEffect(path);
    public void PauseAllEffects() => Sdk?.PauseAllEffects();
    public void ResumeAllEffects() => Sdk?.ResumeAllEffects();
    public void StopAllEffects() => Sdk?.StopAllEffects();
    public void SetAudioFocus(bool isAudioFocus) => Sdk?.SetAudioFocus(isAudioFocus);
    public void End() => Sdk?.End();

    // Games next to this one.
    public void ShowUnionGameStatic(int gameType, string gameName) => Sdk?.ShowUnionGameStatic(gameType, gameName);
    public void GoUnionGameHomeStatic() => Sdk?.GoUnionGameHomeStatic();
    /// <summary>
    /// IsGameHomeEngine holds only for 1, so the fallback 0 means that the home is not a scene of
    /// ours.
    /// </summary>
    public int GetGameHomePageEngineStatic() => Sdk?.GetGameHomePageEngineStatic() ?? 0;

    // Notifications.
    internal void GameShowDelayNotify(string jsonStr) => Sdk?.GameShowDelayNotify(jsonStr);
    internal void GameClearLocalNotify(string notifyId) => Sdk?.GameClearLocalNotify(notifyId);
    public bool GameGetNotificationOpenState() => Sdk?.GameGetNotificationOpenState() ?? false;
    /// <summary>
    /// Callers take 0 as "not allowed": CheckAllowedUserNotification then asks the player, and the
    /// _Override methods that create notifications drop theirs. With no SDK they are therefore
    /// dropped as well.
    /// </summary>
    public int IsAllowedUserNotificationStatic() => Sdk?.IsAllowedUserNotificationStatic() ?? 0;
    public void ShowAllowedUserNotificationStatic() => Sdk?.ShowAllowedUserNotificationStatic();
    public void CancelUserNotificationInfoStatic() => Sdk?.CancelUserNotificationInfoStatic();
    /// <summary>
    /// Does not test the permission itself; CreateUserNotificationInfoStatic_Override does so
    /// first.
    /// </summary>
    internal void CreateUserNotificationInfoStatic(string title, string content, string dateStr, int type) =>
        Sdk?.CreateUserNotificationInfoStatic(title, content, dateStr, type);
    internal void CreateBadgeNumberNotificationInfoStatic(string dateStr) => Sdk?.CreateBadgeNumberNotificationInfoStatic(dateStr);
    public string? GetOpenAppUserInfoStatic() => Sdk?.GetOpenAppUserInfoStatic();

    // Addresses and asset packs.
    internal string? GetGameCDNDomainStatic(string key) => Sdk?.GetGameCDNDomainStatic(key);
    internal string? GetGameBizDomainStatic(string gamename, string businessName) => Sdk?.GetGameBizDomainStatic(gamename, businessName);
    public string? GetGameBizIpStatic(string gamename, string businessName) => Sdk?.GetGameBizIpStatic(gamename, businessName);
    /// <summary>
    /// Starts the fetch without noting it. DownGameAsset first skips games that are not split or
    /// already have their pack, then adds the name to downingGameAssets; after a direct call,
    /// GetGameAssetState would report 0 instead of 2 during the fetch.
    /// </summary>
    public void DownloadGoogleAsset(string moduleName) => Sdk?.DownloadGoogleAsset(moduleName);
    /// <summary>
    /// Null and empty both mean that the pack is not there; GetGameAssetState and DownGameAsset
    /// rely on this.
    /// </summary>
    public string? GetGoogleAssetPath(string moduleName) => Sdk?.GetGoogleAssetPath(moduleName);
    public long GetGoogleAssetTotalSize(string moduleName) => Sdk?.GetGoogleAssetTotalSize(moduleName) ?? 0;
    public long GetGoogleAssetDownloadSize(string moduleName) => Sdk?.GetGoogleAssetDownloadSize(moduleName) ?? 0;

    // Requests that the device answers later.
    public string? CreateQRcodeSyncStatic(string content, int widthPix, int heightPix, int padding) =>
        Sdk?.CreateQRcodeSyncStatic(content, widthPix, heightPix, padding);
    /// <summary>
    /// The picture's path comes with createQRcodeCallback, so createQRcodeAsyncStatic_Override sets
    /// QRcodeCallback before this call.
    /// </summary>
    internal void CreateQRcodeAsyncStatic(string content, int widthPix, int heightPix, int padding) =>
        Sdk?.CreateQRcodeAsyncStatic(content, widthPix, heightPix, padding);
    internal string? CheckSensitiveWord(string content) => Sdk?.CheckSensitiveWord(content);
    internal void CheckSensitiveWordByUrlStatic(string value) => Sdk?.CheckSensitiveWordByUrlStatic(value);
    /// <summary>
    /// The order of arguments differs from CheckThirdSensitiveInfo_M, which takes the words first
    /// and the type after the callback.
    /// </summary>
    internal void CheckThirdSensitiveInfoStatic(int etype, string checkInfo, string scenestr) =>
        Sdk?.CheckThirdSensitiveInfoStatic(etype, checkInfo, scenestr);
    public int GetPhotoCameraAuthorizationStateStatic(int ptype) => Sdk?.GetPhotoCameraAuthorizationStateStatic(ptype) ?? 0;
    internal void ShowPhotoCameraAuthorizationStatic(int ptype) => Sdk?.ShowPhotoCameraAuthorizationStatic(ptype);
    /// <summary>
    /// The four Redeem calls take no callback. Their answers raise CDKActivityInfo, GenerateCdk,
    /// VerifyCdk and OffCodeCdk in turn, so subscribe before calling.
    /// </summary>
    public void RedeemGetAllInfoStatic() => Sdk?.RedeemGetAllInfoStatic();
    public void RedeemGetCodeStatic(string InfoId) => Sdk?.RedeemGetCodeStatic(InfoId);
    public void RedeemVerifyCodeStatic(string CdkCode) => Sdk?.RedeemVerifyCodeStatic(CdkCode);
    public void RedeemOffCodeStatic(string InfoId, string CdkCode) => Sdk?.RedeemOffCodeStatic(InfoId, CdkCode);

    /// <summary>
    /// Told returns the value unchanged and logs it under the caller's name, so renaming this
    /// method changes the log line too. The fallback is applied first, so a missing SDK is logged
    /// as 0.
    /// </summary>
    public float GetEffectsVolume() => Told(LogTAG.SDK, Sdk?.GetEffectsVolume() ?? 0);

    public bool CanShowOppoGameCenterStatic() => Told(LogTAG.SDK, Sdk?.CanShowOppoGameCenterStatic() ?? false);
}
