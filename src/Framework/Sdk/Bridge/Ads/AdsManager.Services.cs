using GameFramework;

namespace Velk.Sdk;

// The services as the device offers them.
public sealed partial class AdsManager
{
    private static readonly AdsAndroid phone = new();

    private static ISDK? Sdk => ORVSDKManager.Route(phone);

    public void ShowBannerStatic(int pos) => Sdk?.ShowBannerStatic(pos);
    public void ShowBannerStatic(int pos, bool filterHighMemorySDK) => Sdk?.ShowBannerStatic(pos, filterHighMemorySDK);
    internal void HideBannerStatic() => Sdk?.HideBannerStatic();
    internal void ShowInterstitialStatic(string game) => Sdk?.ShowInterstitialStatic(game);
    internal bool IsShowVideoStatic() => Sdk?.IsShowVideoStatic() ?? false;
    internal bool IsVideoReadyStatic() => Sdk?.IsVideoReadyStatic() ?? false;
    internal void ShowVideoStatic(int flag) => Sdk?.ShowVideoStatic(flag);
    public int GetVideoStatus() => Sdk?.GetVideoStatus() ?? 0;
    public float GetBannerSizeScale(int pos) => Sdk?.GetBannerSizeScale(pos) ?? 0;
    public bool DelayShowBigAdsStatic() => Sdk?.DelayShowBigAdsStatic() ?? false;
    public void RequestGameOverBigAdsStatic() => Sdk?.RequestGameOverBigAdsStatic();
    internal int GetAdsStatusStatic(int scene, int id) => Sdk?.GetAdsStatusStatic(scene, id) ?? 0;
    internal int ShowAdsStatic(int scene, int id, int[] rootRect, int[] pictureRect, int[] footerRect, int[] titleColor,
        int[] actionBackgroundColor, int[] actionColor) =>
        Sdk?.ShowAdsStatic(scene, id, rootRect, pictureRect, footerRect, titleColor, actionBackgroundColor, actionColor) ?? 0;
    internal void RemoveAdsWidgetStatic(int index) => Sdk?.RemoveAdsWidgetStatic(index);
    public void SetAdsVisibleStatic(int index, bool visible) => Sdk?.SetAdsVisibleStatic(index, visible);

    public int GetDrawVideoButtonStatusStatic() => Told(LogTAG.Ads, Sdk?.GetDrawVideoButtonStatusStatic() ?? 0);

    public void ShowDrawVideoStatic()
    {
        Sdk?.ShowDrawVideoStatic();
        Tell(LogTAG.Ads);
    }

    internal bool ShowInterstitialResult(string game, string interName, string mtype) =>
        Told(LogTAG.Ads, Sdk?.ShowInterstitialResult(game, interName, mtype) ?? false, $"game[{game}]interName[{interName}]mtype[{mtype}]");

    internal bool IsInterstitialReadyStatic(string game, string mtype) =>
        Told(LogTAG.Ads, Sdk?.IsInterstitialReadyStatic(game, mtype) ?? false, $"game[{game}]mtype[{mtype}]");

    internal void RequestVideoStatic(int flag)
    {
        Sdk?.RequestVideoStatic(flag);
        Tell(LogTAG.Ads, $"flag[{flag}]");
    }

    public bool IsCustomVideoReadyStatic(int flag) => Told(LogTAG.Ads, Sdk?.IsCustomVideoReadyStatic(flag) ?? false, $"flag[{flag}]");
}
