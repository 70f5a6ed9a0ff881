using Engine.UI;
using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>Switches for testers.</summary>
[DebugClass("系统", 99)]
public sealed class SystemDebugMenu : DebugMenu
{
    /// <summary>Sent when the tester has switched test mode.</summary>
    public const string TestModeChanged = "GM.AppChangeTestMode";

    private const string LocalTimeKey = "isLocal";

    private bool _isShowAllBtn = true, _isShowBtnAd = true;
    private List<Button> _btns = [];
    private List<Image> _rewardAds = [];

    /// <summary>Hidden ones leave nothing to press; the tester's gesture brings the panel back.</summary>
    [DebugField("显示/隐藏全部按钮")]
    public bool IsShowAllBtn
    {
        get => _isShowAllBtn;
        set
        {
            _isShowAllBtn = value;
            if (!value) _btns = GameModule.UI.UIRoot.Object.GetAllBelow<Button>();
            foreach (Button button in _btns)
                if (button.Exists()) button.Object.Active = value;
            if (!value && DebugSettingsController.Exists()) DebugSettingsController.Object.Active = false;
            ShowToast(value ? "显示全部按钮" : "隐藏全部按钮");
        }
    }

    [DebugField("显示/隐藏激励视频图标")]
    public bool IsShowRewardBtnAd
    {
        get => _isShowBtnAd;
        set
        {
            _isShowBtnAd = value;
            if (!value) _rewardAds = [.. GameModule.UI.UIRoot.Object.GetAllBelow<VideoButton>().SelectMany(IconsOf)];
            foreach (Image icon in _rewardAds)
                if (icon.Exists()) icon.Enabled = value;
            ShowToast(value ? "显示激励视频图标" : "隐藏激励视频图标");
        }
    }

    /// <summary>Whether the game goes by the clock of the device, and not by the server's.</summary>
    [DebugField("使用本地时间")]
    public bool IsLocaTime
    {
        get => Host.Preferences.GetInt(LocalTimeKey) != 0;
        set
        {
            Host.Preferences.Set(LocalTimeKey, value ? 1 : 0);
            ShowToast(value ? "使用本地时间" : "取消使用本地时间");
        }
    }

    [DebugMethod("切换测试模式")]
    public void ChangeTestMode()
    {
        int mode = SDKToolManager.Instance.GetAppDebugStatic(1) == 0 ? 1 : 0;
        SDKToolManager.Instance.SetAppDebugStatic(mode);
        ShowToast(mode == 0 ? "启动正式模式" : "启动测试模式");
        Host.Preferences.Set(DebugUIShowControl.AppTestModeKey, mode);
        Host.Preferences.Save();
        MsgDispatcher.SendMessage(TestModeChanged);
    }

    [DebugMethod("显示Debugsystem")]
    public void Debugshowdebugsystem() => ShowDebugger(true);

    [DebugMethod("隐藏Debugsystem")]
    public void Debughidedebugsystem() => ShowDebugger(false);

    [DebugMethod("开关侧面gm")]
    public void DebugOpenLeftRightGM() => DebugSettingsController?.SwitchSidingDebug(flip: true);

    [DebugMethod("多语言界面")]
    public void DebugLangChange() => DebugSettingsController?.ShowLangChangeUI();

    private static void ShowDebugger(bool isShown)
    {
        if (DebuggerSystem.I is { } debugger) debugger.Object.Active = isShown;
    }

    private static void ShowToast(string text) => SDKToolManager.Instance.ShowToast(text);

    /// <summary>The pictures that say that a button leads to a video.</summary>
    private static IEnumerable<Image> IconsOf(VideoButton button) =>
        button.Object.GetAllBelow<Image>().Where(static image => image.Sprite?.Name is "glyph-video" or "badge-film");
}
