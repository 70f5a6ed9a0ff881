using System.Collections;
using Engine.UI;
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// The notice against playing too long: one line that crosses a strip of the screen, again and again. Only phones that speak
/// simplified Chinese show it, and only once in a run of the game.
/// </summary>
public sealed class AntiAddiction : Behaviour, IAntiAddiction
{
    private const float CrossingSeconds = 20;

    /// <summary>How high the strip is.</summary>
    private const float Height = 50;

    private const int PublicInformationPage = 2;

    private const string Notice = "抵制不良游戏,拒绝盗版游戏.注意自我保护,谨防受骗上当.适度游戏益脑,沉迷游戏伤身.合理安排时间,享受健康生活。";
    private const string AgeNotice = "本游戏适合8周岁(含)以上的用户使用，为了您的健康，请合理控制游戏时间。";

    private LayoutRect? area;
    private Tween? crossing;
    private bool wasShown, wasClosed;

    /// <summary>The line that crosses the strip; it begins where it stands.</summary>
    public LayoutRect AntiAddictionTxt { get; set; } = null!;

    public void InitAntiAddiction(Transform parent, LayoutRect screen, bool isTop, float offsetY)
    {
        if (wasShown) return;
        area = screen;
        Transform.SetParent(parent, keepWorldPose: false);
        Transform.LocalScale = Vector3.One;
        float notches = AppSetting.IsBangs && !AppSetting.IsPortrait ? 2 * AppSetting.BangsPixel : 0;
        Layout.SizeDelta = Layout.SizeDelta with { X = screen.Size.X + notches };
        Layout.AnchoredPosition = new(0, isTop ? offsetY : -(screen.Size.Y - Height + offsetY));
    }

    public void ShowAntiAddiction(string color, string text)
    {
        if (wasShown)
        {
            CLog.SDKLog("已经显示过防沉迷提示了");
            return;
        }
        wasShown = true;
        if (!CheckCanShow()) return;
        Label line = AntiAddictionTxt.Object.Need<Label>();
        line.Color = color == "" ? Color.White : Color.Hex(color);
        line.Text = text != "" ? text : AppUserManager.Instance.GetUnderAgeLimitLevelStatic() == 0 ? Notice + AgeNotice : Notice;
        Object.Active = true;
        StartRoutine(StartScroll());
    }

    public void CloseAntiAddiction()
    {
        if (!wasShown || wasClosed) return;
        wasClosed = true;
        if (!this.Exists())
        {
            CLog.Warning("CloseAntiAddiction, this = null");
            return;
        }
        Object.Active = false;
        crossing?.Kill();
    }

    private static bool CheckCanShow()
    {
        bool canShow = LangModule.CheckIsChinaPhone();
        if (SDKToolManager.Instance.GetAppInfoPageVersion() != PublicInformationPage) return canShow;
        CLog.SDKLog("显示防沉迷失败----启用公共信息页");
        return false;
    }

    /// <summary>A frame later the line knows how long it is.</summary>
    private IEnumerator StartScroll()
    {
        yield return Wait.Frame;
        Vector2 end = new(-(AntiAddictionTxt.Size.X + area!.Size.X), 0);
        crossing = AntiAddictionTxt.MoveAnchoredTo(end, CrossingSeconds).SetEase(Ease.Linear).SetLoops(-1);
    }
}
