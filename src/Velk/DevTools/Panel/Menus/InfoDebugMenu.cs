using Engine.UI;
using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>What the game knows about its build and the device. The device is asked once, for every answer is a line in the log.</summary>
[DebugClass("基本信息", 98)]
public sealed class InfoDebugMenu : DebugMenu
{
    private static readonly Dictionary<int, string> Regions = new()
    {
        [0] = "国内", [1] = "google play",
        [100] = "中国大陆", [101] = "中国港澳台地区", [102] = "日本", [103] = "美国", [104] = "印度", [105] = "巴西", [106] = "墨西哥",
        [107] = "韩国", [108] = "法国", [109] = "菲律宾", [110] = "塞内加尔", [111] = "委内瑞拉", [112] = "阿根廷", [113] = "喀麦隆",
        [114] = "西班牙", [115] = "加拿大", [116] = "德国", [117] = "英国", [118] = "意大利", [999] = "其他",
    };

    [DebugLabel("渠道ID")]
    public int Label1 { get; } = App.GetAppChannelId();

    [DebugLabel("渠道标识符")]
    public string? Label_GetAppChannel { get; } = App.GetAppChannel();

    [DebugLabel("应用程序包名")]
    public string? Label2 { get; } = App.GetPackageName();

    [DebugLabel("当前版本号")]
    public string? Label3 { get; } = App.GetVersionName();

    [DebugLabel("安装版本号")]
    public string? Label4 { get; } = App.GetInstallVersion();

    [DebugLabel("是否是安装版本")]
    public bool Label5 { get; } = App.IsInstallVersion();

    [DebugLabel("设备id")]
    public string? Label6 { get; } = App.GetDeviceId();

    [DebugLabel("地区")]
    public string Label7 { get; } = GetDeviceRegion(App.GetDeviceLocalStatic());

    [DebugLabel("App发布地区(0:国内，1海外，2国际版)")]
    public int Label8 { get; } = App.GetPublishCountryCode();

    [DebugLabel("设备信息")]
    public string? Label9 { get; } = App.GetPhoneInfo();

    [DebugLabel("测试模式")]
    public string Label10 { get; private set; } = "";

    [DebugLabel("默认语言")]
    public ELangType Label11 => LangModule.DefaultLangStatic;

    [DebugLabel("当前语言")]
    public ELangType Label12 => GameModule.Lang.LangType;

    [DebugLabel("实际分辨率")]
    public string Label13 { get; } = $"{App.GetScreenWidth()}X{App.GetScreenHeight()}";

    [DebugLabel("设计分辨率")]
    public string Label14 => $"{DesignSize.X}X{DesignSize.Y}";

    public override void Init()
    {
        MsgDispatcher.AddEventListener(SystemDebugMenu.TestModeChanged, ShowTestMode);
        ShowTestMode([]);
    }

    public override void OnDispose() => MsgDispatcher.RemoveEventListener(SystemDebugMenu.TestModeChanged, ShowTestMode);

    private static AppInfoManager App => AppInfoManager.Instance;

    private static Vector2 DesignSize => GameModule.UI.canvas.Need<CanvasScaler>().ReferenceSize;

    private static string GetDeviceRegion(int code) => Regions.GetValueOrDefault(code) ?? $"未找到：{code}";

    private void ShowTestMode(object[] args) => Label10 = SDKToolManager.Instance.GetAppDebugStatic(1) == 1 ? "测试模式" : "正式模式";
}
