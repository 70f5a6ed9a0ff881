namespace Velk.Sdk;

/// <summary>What a platform of mini-games does for <see cref="WXSdkManager"/>; whoever brings the game there derives from it.</summary>
public abstract class WXSdkHandler
{
    public abstract void Update();
    public abstract void CreateBanner(WXCreateBannerAdParam[] banners);
    public abstract void CreateInterstitial(WXCreateInterstitialAdParam[] interstitials);
    public abstract void CreateVideo(WXCreateRewardedVideoAdParam[] videos);
    public abstract void ShowBanner();
    public abstract void HideBanner();
    public abstract void ShowInterstitial();

    /// <param name="answer">Told the video, and whether it was watched to its end.</param>
    public abstract void ShowVideo(Action<string, bool> answer);

    public abstract bool AdsIsReady();
    public abstract void ReportEventNow(string eventStr, string labelStr);
    public abstract void ReportEventCount(string eventStr, string labelStr, WxReportType type);
    public abstract void OnNewEvent(string eventId, string jsonProperties);
    public abstract void ShareAppMessage(string title, string imgURL);
    public abstract string? GetOnlineConfigParams(string paramKey);
    public abstract void ShowToast(string msg);
    public abstract WXAccountInfo? GetAccountInfoSync();
    public virtual void Login(int inOrOut, Action<int, string> answer) { }
}
