using GameFramework;

namespace Velk.Sdk;

/// <summary>The phone's advertisements.</summary>
public sealed class AdsAndroid() : AndroidBridge(LogTAG.Ads)
{
    public override void ShowBannerStatic(int pos) => Call([pos], AndroidClass.AdsManagerTemplate);
    public override void ShowBannerStatic(int pos, bool filterHighMemorySDK) =>
        Call([pos, filterHighMemorySDK], AndroidClass.AdsManagerTemplate);
    public override void HideBannerStatic() => Call(on: AndroidClass.AdsManagerTemplate);
    public override void ShowInterstitialStatic(string game) => Call([game], AndroidClass.AdsManagerTemplate);
    public override bool IsShowVideoStatic() => Ask<bool>(on: AndroidClass.AdsManagerTemplate);
    public override bool IsVideoReadyStatic() => Ask<bool>(on: AndroidClass.AdsManagerTemplate);
    public override void ShowVideoStatic(int flag) => Call([flag], AndroidClass.AdsManagerTemplate, names: " flag");
    public override int GetAdsStatusStatic(int scene, int id) => Ask<int>([scene, id], AndroidClass.Cocos2dxAdsViewHelper);
    public override int ShowAdsStatic(int scene, int id, int[] rootRect, int[] pictureRect, int[] footerRect, int[] titleColor,
        int[] actionBackgroundColor, int[] actionColor) =>
        Ask<int>([scene, id, rootRect, pictureRect, footerRect, titleColor, actionBackgroundColor, actionColor],
            AndroidClass.Cocos2dxAdsViewHelper);
    public override void RemoveAdsWidgetStatic(int index) => Call([index], AndroidClass.Cocos2dxAdsViewHelper);
    public override void SetAdsVisibleStatic(int index, bool visible) => Call([index, visible], AndroidClass.Cocos2dxAdsViewHelper);
    public override int GetVideoStatus() => Ask<int>(on: AndroidClass.AdsManagerTemplate);
    public override float GetBannerSizeScale(int pos) => Ask<float>([pos], AndroidClass.AdsManagerTemplate);
    public override bool DelayShowBigAdsStatic() => Ask<bool>();
    public override void RequestGameOverBigAdsStatic() => Call(on: AndroidClass.FeedAdsGameHelper);
    public override int GetDrawVideoButtonStatusStatic() => Ask<int>(on: AndroidClass.AdsManager);
    public override void ShowDrawVideoStatic() => Call(on: AndroidClass.AdsManager);
    public override bool ShowInterstitialResult(string game, string interName, string mtype) =>
        Ask<bool>([game, interName, mtype], AndroidClass.AdsManager);
    public override bool IsInterstitialReadyStatic(string game, string mtype) => Ask<bool>([game, mtype], AndroidClass.AdsManager);
    public override void RequestVideoStatic(int flag) => Call([flag], AndroidClass.AdsManagerTemplate);
    public override bool IsCustomVideoReadyStatic(int flag) => Ask<bool>([flag], AndroidClass.AdsManagerTemplate);
}
