namespace Velk.Sdk;

/// <summary>The classes of the phone's own library. While the common helper is used, all of them are that one.</summary>
public static class AndroidClass
{
    private const string CommonHelper = "com.common.game.GameActHelper";

    private static readonly PerGame<INativeSdk> sdk = new(static () => new DesktopSdk());

    /// <summary>What answers the calls of this game. Whoever sets another one does so before the game starts.</summary>
    public static ref INativeSdk Sdk => ref sdk.Value;

    public static NativeClass GameActHelper => Of("com.kestrune.game.GameActHelper");
    public static NativeClass BaseActivityHelper => Of(SdkDefine.ReportClassName);
    public static NativeClass AdsManagerTemplate => Of(SdkDefine.AdsClassName);
    public static NativeClass AdsManager => Of("com.kestrune.ad.AdsManager");
    public static NativeClass FeedAdsGameHelper => Of("com.kestrune.game.feed.FeedAdsGameHelper");
    public static NativeClass Cocos2dxAdsViewHelper => Of("com.kestrune.game.feed.Cocos2dxAdsViewHelper");
    public static NativeClass UserAppHelper => Of("com.kestrune.common.UserAppHelper");
    public static NativeClass ShareHelper => Of("com.kestrune.game.helper.ShareHelper");

    private static NativeClass Of(string name) => new(ORVSDKManager.useCommonGameActHelper ? CommonHelper : name);
}
