using GameFramework;

namespace Velk.Sdk;

// The services as the device offers them.
public sealed partial class AppUserManager
{
    private static readonly AppUserAndroid phone = new();

    private static ISDK? Sdk => ORVSDKManager.Route(phone);

    // Sharing and rating.
    public bool IsShowShare() => Sdk?.IsShowShare() ?? false;
    public int GetShareMode() => Sdk?.GetShareMode() ?? 0;
    public void ShareImage(string title, string content, string url, string imgFile) => Sdk?.ShareImage(title, content, url, imgFile);
    public void ShareText(string title, string content, string url) => Sdk?.ShareText(title, content, url);
    public string? GetShareUrl() => Sdk?.GetShareUrl();
    public void ShareApp(int Sharetype, string title, string content, string imgFile, string[]? Args, int count) =>
        Sdk?.ShareApp(Sharetype, title, content, imgFile, Args, count);
    public bool IsShowFeedback() => Sdk?.IsShowFeedback() ?? false;
    public void ShowFeedback() => Sdk?.ShowFeedback();
    public bool IsShowEvaluate() => Sdk?.IsShowEvaluate() ?? false;
    public int GetEvaluateMode() => Sdk?.GetEvaluateMode() ?? 0;
    public void ShowEvaluate() => Sdk?.ShowEvaluate();

    // Accounts.
    public bool ShowLogin() => Sdk?.ShowLogin() ?? false;
    public void LoginComStatic(int inOrOut) => Sdk?.LoginComStatic(inOrOut);
    public int LoginServerStateStatic() => Sdk?.LoginServerStateStatic() ?? 0;
    public void LoginAppServerStatic() => Sdk?.LoginAppServerStatic();
    public void LoginUploadUserDataStatic(string keyInfo, string valueInfo) => Sdk?.LoginUploadUserDataStatic(keyInfo, valueInfo);
    public void LoginGetUserDataStatic(string keyInfo) => Sdk?.LoginGetUserDataStatic(keyInfo);
    public string? LoginGetCurrentUserInfo() => Sdk?.LoginGetCurrentUserInfo();
    public void LoginDismissDialog() => Sdk?.LoginDismissDialog();
    public void DoAccountLoginOffStatic() => Sdk?.DoAccountLoginOffStatic();
    public void DoAccountLoginOffSuccessStatic() => Sdk?.DoAccountLoginOffSuccessStatic();
    public void ServerLoginShowUserCenterStatic() => Sdk?.ServerLoginShowUserCenterStatic();
    public void ServerLoginAppStatic() => Sdk?.ServerLoginAppStatic();
    public void ServerLoginAppOtherTypeStatic(int atype) => Sdk?.ServerLoginAppOtherTypeStatic(atype);
    public void ServerLoginSupportItemInfoStatic() => Sdk?.ServerLoginSupportItemInfoStatic();
    public void ServerNoUiLoginAppStatic(string atype, string openId, string unionPassword) =>
        Sdk?.ServerNoUiLoginAppStatic(atype, openId, unionPassword);
    public void ServerLoginGetUnionCodeStatic(string atype, string enumber) => Sdk?.ServerLoginGetUnionCodeStatic(atype, enumber);
    public void ServerLoginExitStatic() => Sdk?.ServerLoginExitStatic();
    public void ServerLoginStateStatic() => Sdk?.ServerLoginStateStatic();
    public string? ServerLoginGetUserInfoStatic() => Sdk?.ServerLoginGetUserInfoStatic();
    public void SetUserPropertyStatic(string ekey, string evalue) => Sdk?.SetUserPropertyStatic(ekey, evalue);

    // What the law asks for.
    public bool IsRequestLocationInEeaOrUnknownStatic() => Sdk?.IsRequestLocationInEeaOrUnknownStatic() ?? false;
    public void ShowGDPRDialogStatic() => Sdk?.ShowGDPRDialogStatic();
    public void CheckNeedCertification() => Sdk?.CheckNeedCertification();
    public void ShowCertification() => Sdk?.ShowCertification();
    public int GetUnderAgeLimitLevelStatic() => Sdk?.GetUnderAgeLimitLevelStatic() ?? 0;
    public void ShowEligibleAgeAlertStatic() => Sdk?.ShowEligibleAgeAlertStatic();
    public bool IsShowForeignPolicy() => Sdk?.IsShowForeignPolicy() ?? false;
    public void GotoPrivacyPolicyForeignStatic() => Sdk?.GotoPrivacyPolicyForeignStatic();
    public void GotoTermsServiceForeignStatic() => Sdk?.GotoTermsServiceForeignStatic();
    public void ShowUpdateDalogStatic() => Sdk?.ShowUpdateDalogStatic();

    /// <summary>How the player came to the game: 1 by an advertisement, 0 by himself, -1 when nobody knows.</summary>
    public int GetOrganicInstallStatic() => Told(LogTAG.SDK, Sdk?.GetOrganicInstallStatic() ?? 0);

    // Achievements and links.
    public void GameServiceUnlockAchievements(int atype, string achievementId, int increment)
    {
        Sdk?.GameServiceUnlockAchievements(atype, achievementId, increment);
        Tell(LogTAG.SDK, $"atype[{atype}]achievementId[{achievementId}]increment[{increment}]");
    }

    public void GameServiceShowAchievements()
    {
        Sdk?.GameServiceShowAchievements();
        Tell(LogTAG.SDK);
    }

    public bool GameServiceIsShowAchievements() => Told(LogTAG.SDK, Sdk?.GameServiceIsShowAchievements() ?? false);

    public void GameShareDynamicLinks(string aJson)
    {
        Sdk?.GameShareDynamicLinks(aJson);
        Tell(LogTAG.SDK, $"aJson[{aJson}]");
    }

    public string? GameGetCurDynamicLinks() => Told(LogTAG.SDK, Sdk?.GameGetCurDynamicLinks());

    /// <summary>Known only to the platform of a mini-game.</summary>
    public void SetFirebaseUserPropertyStatic(string key, string value) => Sdk?.SetFirebaseUserPropertyStatic(key, value);
}
