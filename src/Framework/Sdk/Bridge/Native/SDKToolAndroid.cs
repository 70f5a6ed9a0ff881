using GameFramework;

namespace Velk.Sdk;

/// <summary>The phone's small services.</summary>
public sealed class SDKToolAndroid() : AndroidBridge(LogTAG.SDK)
{
    /// <summary>Some are called too often. What the player copied elsewhere may be a password.</summary>
    protected override bool IsTold(string operation) => operation is not (nameof(GetDurationTimeStatic) or nameof(PlayEffect)
        or nameof(StopEffect) or nameof(GetServerTimeByServerTimeZoneStatic) or nameof(GetClipboardMsg));

    public override void VibrateStatic(long milliseconds, int shakeLevel) => Call([milliseconds, shakeLevel]);
    public override void ShowToast(string msg) => Call([msg]);
    public override void ShowExitDialog() => Call();
    public override void OpenUrl(string url) => Call([url]);
    public override void CopyMsgToClipboard(string msg) => Call([msg]);
    public override string? GetClipboardMsg() => Ask<string>();
    public override void Copy2SystemDCIM(string copyFile) => Call([copyFile]);
    public override void GotoAppStore(string packageName) => Call([packageName]);
    public override string? GetNetworkTypeStatic() => Ask<string>();
    public override bool IsShowPolicy() => Ask<bool>();
    public override void GotoTermsServiceStatic() => Call();
    public override void GotoPrivacyPolicyStatic() => Call();
    public override void OpenApp(int id) => Call([id]);
    public override bool IsAppInstalled(int id) => Ask<bool>([id]);
    public override bool IsShowRealNameRegistration() => Ask<bool>();
    public override bool IsShowContactInformation() => Ask<bool>();
    public override int GetDurationTimeStatic() => Ask<int>();
    public override bool OnlineResStatic() => Ask<bool>();
    public override void EngineGameStart() => Call();
    public override void PreloadEffect(string path) => Call([path]);
    public override int PlayEffect(string path, bool isLoop) => Ask<int>([path, isLoop]);
    public override int PlayEffect(string path, bool isLoop, float pitch, float pan, float gain) =>
        Ask<int>([path, isLoop, pitch, pan, gain]);
    public override void PauseEffect(int soundId) => Call([soundId]);
    public override void ResumeEffect(int soundId) => Call([soundId]);
    public override void StopEffect(int soundId) => Call([soundId]);
    public override float GetEffectsVolume() => Ask<float>();
    public override void SetEffectsVolume(float volume) => Call([volume]);
    public override void UnloadEffect(string path) => Call([path]);
    public override void PauseAllEffects() => Call();
    public override void ResumeAllEffects() => Call();
    public override void StopAllEffects() => Call();
    public override void SetAudioFocus(bool isAudioFocus) => Call([isAudioFocus]);
    public override void End() => Call();
    public override int GetDaysByFirstLaunch() => Ask<int>();
    public override bool IsDebugVersion() => Ask<bool>();
    public override int GetGameBanHaoType() => Ask<int>();
    public override void ShowGameBanHao() => Call();
    public override string? CreateQRcodeSyncStatic(string content, int widthPix, int heightPix, int padding) =>
        Ask<string>([content, widthPix, heightPix, padding]);
    public override void CreateQRcodeAsyncStatic(string content, int widthPix, int heightPix, int padding) =>
        Call([content, widthPix, heightPix, padding]);
    public override string? CheckSensitiveWord(string content) => Ask<string>([content]);
    public override void ShowUnionGameStatic(int gameType, string gameName) => Call([gameType, gameName]);
    public override void GoUnionGameHomeStatic() => Call();
    public override int GetGameHomePageEngineStatic() => Ask<int>();
    public override string? GetPreviousVersion() => Ask<string>();
    public override int GetNetworkingStateStatic() => Ask<int>();
    public override string? GetShiLingTiShiStatic() => Ask<string>();
    public override void SetAppDebugStatic(int debug) => Call([debug], AndroidClass.BaseActivityHelper);
    public override int GetAppDebugStatic(int debugLevel) => Ask<int>([debugLevel], AndroidClass.BaseActivityHelper);
    public override bool CanShowOppoGameCenterStatic() => Ask<bool>();
    public override void OpenOppoGameCenterStatic() => Call();
    public override int GetKeyboardHeightStatic() => Ask<int>();
    public override int GetPhotoCameraAuthorizationStateStatic(int ptype) => Ask<int>([ptype]);
    public override void ShowPhotoCameraAuthorizationStatic(int ptype) => Call([ptype]);
    public override long GetServerTimeByServerTimeZoneStatic() => Ask<long>();
    public override int GetAppInfoPageVersion() => Ask<int>();
    public override void DownloadGoogleAsset(string moduleName) => Call([moduleName]);
    public override string? GetGoogleAssetPath(string moduleName) => Ask<string>([moduleName]);
    public override void GameShowDelayNotify(string jsonStr) => Call([jsonStr]);
    public override void GameClearLocalNotify(string notifyId) => Call([notifyId]);
    public override bool GameGetNotificationOpenState() => Ask<bool>();
    public override string? GetGlobeIntent() => Ask<string>();
    public override bool IsAutomationTestStatic() => Ask<bool>();
    public override void SetUserProperty(string jsonString, bool isSaveToLocal) => Call([jsonString, isSaveToLocal]);
    public override void CheckSensitiveWordByUrlStatic(string value) => Call([value]);
    public override void RedeemGetAllInfoStatic() => Call();
    public override void RedeemGetCodeStatic(string InfoId) => Call([InfoId]);
    public override void RedeemVerifyCodeStatic(string CdkCode) => Call([CdkCode]);
    public override void RedeemOffCodeStatic(string InfoId, string CdkCode) => Call([InfoId, CdkCode]);
    public override string? GetGameCDNDomainStatic(string key) => Ask<string>([key]);
    public override string? GetGameBizDomainStatic(string gamename, string businessName) => Ask<string>([gamename, businessName]);
    public override string? GetGameBizIpStatic(string gamename, string businessName) => Ask<string>([gamename, businessName]);
    public override bool CheckCanOpenAppStatic(string packageName, string appleUrl) => Ask<bool>([packageName, appleUrl]);
    public override bool OpenJumpAppActionStatic(string packageName, string appleUrl) => Ask<bool>([packageName, appleUrl]);
    public override void CheckTestModeStatic() => Call();
    public override bool IsSupportLogStatic() => Ask<bool>();
    public override void SetForbiddenBackPressStatic(bool forbidden) => Call([forbidden]);
    public override void FileSelectorStatic(string fileFormat) => Call([fileFormat]);
    public override long GetServerTimeStatic() => Ask<long>();
    public override bool IsCurrentVersionOnlineParam() => Ask<bool>();
    public override void StartSettingStatic(string pageTitle) => Call([pageTitle]);
    public override bool IsShowMoreSettingStatic() => Ask<bool>();
    public override void SetGlobeIntent(string value) => Call([value]);
    public override void CheckThirdSensitiveInfoStatic(int etype, string checkInfo, string scenestr) => Call([etype, checkInfo, scenestr]);
    public override long GetGoogleAssetTotalSize(string moduleName) => Ask<long>([moduleName]);
    public override long GetGoogleAssetDownloadSize(string moduleName) => Ask<long>([moduleName]);
}
