namespace GameFramework;

/// <summary>Where the bundles for this machine lie, and how long an unused one stays loaded.</summary>
public static class BundlePlatform
{
    /// <summary>Seconds of game time.</summary>
    public const int AssetUnloadinterval = 60;

    public static string GetPlatformName() => GetPlatformForAssetBundles(Host.Device.Platform);

    /// <summary>All desktops share one folder, since their bundles are the same.</summary>
    public static string GetPlatformForAssetBundles(DevicePlatform platform) => platform == DevicePlatform.Phone ? "Android" : "Desktop";
}
