using GameFramework;
using Velk.Sdk;

namespace NewVelk;

public sealed class EnvironmentInformationWindow : FactsWindow
{
    private string? network;

    public override void OnEnter() => network = SDKToolManager.Instance.GetNetworkTypeStatic();

    protected override void DrawScrollableContent()
    {
        GameHost game = GameHost.Current;
        Product product = game.Settings.Product;
        Facts("Environment Information",
            ("Product Name", product.Name),
            ("Company Name", product.Company),
            ("Game Identifier", product.Identifier),
            ("正式包：", GlobalData.IsReleaseVersion),
            ("资源是否加密：", "是"),
            ("发布渠道：", AppSetting.EPlatformType),
            ("Application Version", product.Version),
            ("Kalto Version", typeof(GameHost).Assembly.GetName().Version),
            ("Platform", game.Device.Platform),
            ("System Language", game.Device.Culture.EnglishName),
            ("Cloud Project Id", ""),
            ("Build Guid", GetType().Module.ModuleVersionId),
            ("Target Frame Rate", game.Screen.FrameRate),
            ("Internet Reachability", string.IsNullOrEmpty(network) ? "NotReachable" : network),
            ("Background Loading Priority", ThreadPriority.Normal),
            ("Is Playing", true),
            ("Splash Screen Is Finished", true),
            ("Run In Background", true),
            ("Install Name", ""),
            ("Install Mode", Unknown),
            ("Sandbox Type", Unknown),
            ("Is Mobile Platform", game.Device.Platform == DevicePlatform.Phone),
            ("Is Console Platform", false),
            ("Is Editor", false),
            ("Is Focused", game.HasFocus),
            ("Is Batch Mode", game.Device.Graphics == ""));
    }
}
