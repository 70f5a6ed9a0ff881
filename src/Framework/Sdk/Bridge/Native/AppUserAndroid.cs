using GameFramework;

namespace Velk.Sdk;

/// <summary>The phone's services around the player.</summary>
public sealed class AppUserAndroid() : AndroidBridge(LogTAG.SDK)
{
    public override bool IsShowShare() => Ask<bool>();
    public override int GetShareMode() => Ask<int>();
    public override void ShareImage(string title, string content, string url, string imgFile) => Call([title, content, url, imgFile]);
    public override void ShareText(string title, string content, string url) => Call([title, content, url]);
    public override string? GetShareUrl() => Ask<string>();
    public override void ShareApp(int Sharetype, string title, string content, string imgFile, string[]? Args, int count) =>
        Call([Sharetype, title, content, imgFile, Args, count], AndroidClass.ShareHelper);
    public override bool ShowLogin() => Ask<bool>();
    public override void LoginComStatic(int inOrOut) => Call([inOrOut]);
    public override bool IsShowFeedback() => Ask<bool>();
    public override void ShowFeedback() => Call();
    public override void ShowUpdateDalogStatic() => Call();
    public override bool IsRequestLocationInEeaOrUnknownStatic() => Ask<bool>();
    public override void ShowGDPRDialogStatic() => Call();
    public override bool IsShowEvaluate() => Ask<bool>();
    public override int GetEvaluateMode() => Ask<int>();
    public override void ShowEvaluate() => Call();
    public override void CheckNeedCertification() => Call();
    public override void ShowCertification() => Call();
    public override int LoginServerStateStatic() => Ask<int>();
    public override void LoginAppServerStatic() => Call();
    public override void LoginUploadUserDataStatic(string keyInfo, string valueInfo) => Call([keyInfo, valueInfo]);
    public override void LoginGetUserDataStatic(string keyInfo) => Call([keyInfo]);
    public override string? LoginGetCurrentUserInfo() => Ask<string>();
    public override void LoginDismissDialog() => Call();
    public override int GetUnderAgeLimitLevelStatic() => Ask<int>();
    public override void ShowEligibleAgeAlertStatic() => Call();
    public override int GetOrganicInstallStatic() => Ask<int>();
    public override void GameServiceUnlockAchievements(int atype, string achievementId, int increment) =>
        Call([atype, achievementId, increment]);
    public override void GameServiceShowAchievements() => Call();
    public override bool GameServiceIsShowAchievements() => Ask<bool>();
    public override void GameShareDynamicLinks(string aJson) => Call([aJson]);
    public override string? GameGetCurDynamicLinks() => Ask<string>();
    public override bool IsShowForeignPolicy() => Ask<bool>();
    public override void GotoPrivacyPolicyForeignStatic() => Call();
    public override void GotoTermsServiceForeignStatic() => Call();
    public override void DoAccountLoginOffStatic() => Call();
    public override void DoAccountLoginOffSuccessStatic() => Call();
    public override void ServerLoginShowUserCenterStatic() => Call();
    public override void ServerLoginAppStatic() => Call();
    public override void ServerLoginAppOtherTypeStatic(int atype) => Call([atype]);
    public override void ServerLoginSupportItemInfoStatic() => Call();
    public override void ServerNoUiLoginAppStatic(string atype, string openId, string unionPassword) =>
        Call([atype, openId, unionPassword], names: "atype, openId");
    public override void ServerLoginGetUnionCodeStatic(string atype, string enumber) => Call([atype, enumber]);
    public override void ServerLoginExitStatic() => Call();
    public override void ServerLoginStateStatic() => Call();
    public override string? ServerLoginGetUserInfoStatic() => Ask<string>();
    public override void SetUserPropertyStatic(string ekey, string evalue) => Call([ekey, evalue]);
}
