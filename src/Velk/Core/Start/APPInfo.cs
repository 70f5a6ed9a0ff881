using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>The release that this program is.</summary>
public static class APPInfo
{
    public static EReleasePlatform releasePlatform => EReleasePlatform.RPGoogle;

    /// <summary>To be called before the first scene.</summary>
    public static void InitializeApp()
    {
        CLog.Log("InitAppInfo");
        AppSetting.EPlatformType = releasePlatform;
        AppSetting.IsReleaseAB = true;
        CLog.Log("IsReleaseAB");
        ORVSDKManager.InitSDK();
        GameFrameWorkMono.Init();
    }
}
