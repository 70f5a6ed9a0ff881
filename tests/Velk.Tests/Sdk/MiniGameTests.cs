using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Sdk;

public sealed class MiniGameTests : SdkTest
{
    [Fact]
    public void An_event_is_sent_once_also_after_a_restart()
    {
        var platform = new Platform();
        var manager = new WXSdkManager();
        manager.Init(platform);
        manager.OnNewEventOnlyOnce("open", "{}");
        Assert.Empty(platform.Sent);
        Assert.Contains(Log, static line => line.Contains("SDK未初始化完成"));

        CashDataUtility.LoadCashData();
        manager.OnNewEventOnlyOnce("open", "{}");
        CashDataUtility.SDKCashData.OnceReportKeys.Clear();
        CashDataUtility.LoadCashData();
        manager.OnNewEventOnlyOnce("open", "{}");
        Assert.Equal(["open"], platform.Sent);
    }

    [Fact]
    public void Without_a_platform_nothing_happens()
    {
        var manager = new WXSdkManager();
        manager.ShowVideo(static (_, _) => Assert.Fail("There is no video."));
        Assert.Equal((false, null, null), (manager.AdsIsReady(), manager.GetOnlineConfigParams("a"), manager.GetAccountInfoSync()));
    }

    private sealed class Platform : WXSdkHandler
    {
        public List<string> Sent { get; } = [];

        public override void OnNewEvent(string eventId, string jsonProperties) => Sent.Add(eventId);

        public override void Update() { }
        public override void CreateBanner(WXCreateBannerAdParam[] banners) { }
        public override void CreateInterstitial(WXCreateInterstitialAdParam[] interstitials) { }
        public override void CreateVideo(WXCreateRewardedVideoAdParam[] videos) { }
        public override void ShowBanner() { }
        public override void HideBanner() { }
        public override void ShowInterstitial() { }
        public override void ShowVideo(Action<string, bool> answer) { }
        public override bool AdsIsReady() => true;
        public override void ReportEventNow(string eventStr, string labelStr) { }
        public override void ReportEventCount(string eventStr, string labelStr, WxReportType type) { }
        public override void ShareAppMessage(string title, string imgURL) { }
        public override string? GetOnlineConfigParams(string paramKey) => null;
        public override void ShowToast(string msg) { }
        public override WXAccountInfo? GetAccountInfoSync() => null;
    }
}
