using GameFramework;

namespace Velk.Sdk;

/// <summary>Advertisements: rewarded videos, interstitials and the banner.</summary>
public sealed partial class AdsManager : SdkManager
{
    private static readonly PersistentComponent<AdsManager> instance = new(ORVSDKManager.adsObjName);

    public static AdsManager Instance => instance.Value;

    /// <summary>The game and its mode, as advertisers name them.</summary>
    public string GameName = "SDKTest";

    /// <summary>Whether a video that was watched is reported in the old way too.</summary>
    public bool IsOpenAdsRepory;

    /// <param name="Pos">1 is the one that the game has.</param>
    public void ShowBanner(int Pos, bool filterHighMemorySDK) => ShowBannerStatic(Pos, filterHighMemorySDK);

    public void HideBanner() => HideBannerStatic();

    protected internal override bool Hear(string message, string text)
    {
        switch (message)
        {
            case "afterVideo": OnVideoOver(text); return true;
            case "setVideoButtonStatus": OnVideoButtonStatus(text); return true;
            case "showInterstitialResult": OnInterstitialOpened(text); return true;
            case "showInterstitialClose": OnInterstitialClosed(); return true;
            case "requestGameOverBigAdsCallback": requestGameOverBigAdsCallback(text); return true;
            default: return false;
        }
    }
}
