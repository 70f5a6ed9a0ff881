using GameFramework;

namespace Velk.Sdk;

/// <summary>What a login tells the server of the device and the game; empty where the device says nothing.</summary>
public static class LoginHelper
{
    private static readonly PerGame<string> appVersion = new(static () => "1.15.0");

    public static string GetOperatingSystem() => Host.Device.OperatingSystem;

    public static string GetDeviceModel() => Host.Device.Model;

    public static string GetDeviceID() => AppInfoManager.Instance.GetDeviceId() ?? "";

    public static string GetPlatform() => OperatingSystem.IsAndroid() ? "Android" : OperatingSystem.IsIOS() ? "IOS" : "";

    /// <summary>The server knows this build as one for phones.</summary>
    public static OSType GetOSType() => OSType.Android;

    public static string GetNetType() => SDKToolManager.Instance.GetNetworkTypeStatic() ?? "";

    public static string GetAppChannel() => AppInfoManager.Instance.GetAppChannel() ?? "";

    public static string GetCountry() => AppInfoManager.Instance.GetOsCountryCode() ?? "";

    public static string GetVersionName() => AppInfoManager.Instance.GetVersionName() ?? "";

    public static string GetPackageName() => AppInfoManager.Instance.GetPackageName() ?? "";

    public static string GetAppVersion() => appVersion.Value;

    /// <summary>An empty one keeps the last.</summary>
    public static void SetAppVersion(string version)
    {
        if (version != "") appVersion.Value = version;
    }

    /// <summary>What a login sends for a user of the device.</summary>
    internal static RequestLogin Describe(LoginUserData user) => new()
    {
        userId = user.userId,
        channel = user.type,
        env = RecordJson.Write(new LoginExt
        {
            os = GetOperatingSystem(), network = GetNetType(), device = GetDeviceID(), deviceModel = GetDeviceModel(),
            platform = GetPlatform(), channel = GetAppChannel(), country = GetCountry(),
        }),
        packVersion = GetAppVersion(),
        deviceID = GetDeviceID(),
        packId = GetAppChannel(),
        os = $"{GetOSType()}",
    };
}
