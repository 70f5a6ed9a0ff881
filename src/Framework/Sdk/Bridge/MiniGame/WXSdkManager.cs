using GameFramework;

namespace Velk.Sdk;

/// <summary>The services of a platform of mini-games. Until it has a handler, every call does nothing.</summary>
public sealed class WXSdkManager
{
    private WXSdkHandler? adsHandler;

    public void Init(WXSdkHandler handler) => adsHandler = handler;

    public void Update() => adsHandler?.Update();
    public void CreateBanner(WXCreateBannerAdParam[] banners) => adsHandler?.CreateBanner(banners);
    public void CreateInterstitial(WXCreateInterstitialAdParam[] interstitials) => adsHandler?.CreateInterstitial(interstitials);
    public void CreateVideo(WXCreateRewardedVideoAdParam[] videos) => adsHandler?.CreateVideo(videos);
    public void ShowBanner() => adsHandler?.ShowBanner();
    public void HideBanner() => adsHandler?.HideBanner();
    public void ShowInterstitial() => adsHandler?.ShowInterstitial();

    /// <inheritdoc cref="WXSdkHandler.ShowVideo"/>
    public void ShowVideo(Action<string, bool> answer) => adsHandler?.ShowVideo(answer);

    public void ReportEventNow(string eventStr, string labelStr) => adsHandler?.ReportEventNow(eventStr, labelStr);
    public void ReportEventCount(string eventStr, string labelStr, WxReportType type) => adsHandler?.ReportEventCount(eventStr, labelStr, type);
    public void OnNewEvent(string eventId, string jsonProperties) => adsHandler?.OnNewEvent(eventId, jsonProperties);
    public void ShareAppMessage(string title, string imgURL) => adsHandler?.ShareAppMessage(title, imgURL);
    public string? GetOnlineConfigParams(string paramKey) => adsHandler?.GetOnlineConfigParams(paramKey);
    public void ShowToast(string msg) => adsHandler?.ShowToast(msg);
    public WXAccountInfo? GetAccountInfoSync() => adsHandler?.GetAccountInfoSync();
    public void Login(int inOrOut, Action<int, string> answer) => adsHandler?.Login(inOrOut, answer);

    public bool AdsIsReady()
    {
        if (adsHandler != null) return adsHandler.AdsIsReady();
        CLog.Warning("微信广告实例未初始化");
        return false;
    }

    /// <summary>Sends an event once for each installation, however often it is asked to.</summary>
    public void OnNewEventOnlyOnce(string eventId, string jsonProperties)
    {
        if (!CashDataUtility.IsLoaded)
        {
            CLog.Error("SDK未初始化完成");
            return;
        }
        List<string> sent = CashDataUtility.SDKCashData.OnceReportKeys;
        if (sent.Contains(eventId))
        {
            CLog.SDKLog($"WX：单次上报事件[{eventId}]已经上报过");
            return;
        }
        OnNewEvent(eventId, jsonProperties);
        sent.Add(eventId);
        CashDataUtility.SaveCashData();
    }
}
