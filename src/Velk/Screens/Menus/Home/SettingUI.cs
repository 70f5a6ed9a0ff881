using Engine.UI;
using GameFramework;
using Velk.Sdk;

namespace NewVelk.UI.MainMenu;

/// <summary>Sound and vibration, and the way to the pages that the device has for the game.</summary>
public sealed class SettingUI : BaseUI
{
    private const int PlainShare = 0;

    /// <summary>Where the column of buttons stands when its last row is missing.</summary>
    private static readonly Vector3 ShorterContent = new(0, -84, 0);

    public SettingUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIAlert, EUIAnim.Customize, EUIAnim.Customize);

    protected override void OnBound()
    {
        Get<Button>("CloseBtn").AddClick(CloseSelf);
        SettingSwitch.Sound(Get<Button>("BtnSound"), Get<Image>("SoundImg"));
        SettingSwitch.Vibration(Get<Button>("BtnVibra"), Get<Image>("VibraImg"));
        BindPage("BtnFeedback", SDKOpenFunction.ShowFeedback);
        BindPage("BtnPrivacy", SDKOpenFunction.ShowPolicy);
        BindPage("BtnUser", SDKOpenFunction.ShowUserProtocol);
        BindPage("BtnShare", SDKOpenFunction.ShowShare).AddClick(static () => AppUserManager.Instance.ShowShareApp(PlainShare, "", ""));
        Button choices = BindPage("BtnEuPrivacy", SDKOpenFunction.GDPRUser), more = Get<Button>("BtnMoreSettings");
        more.Object.Active = SDKToolManager.Instance.IsShowMoreSettingStatic();
        more.AddClick(static () => SDKToolManager.Instance.StartSettingStatic_M(""));
        if (!choices.Object.Active) Get<LayoutRect>("Content").LocalPosition = ShorterContent;
    }

    /// <summary>A button that is there only if the device has the page, and leads to it.</summary>
    private Button BindPage(string outlet, SDKOpenFunction page)
    {
        Button button = Get<Button>(outlet);
        SDKExtension.BindFunctionBtn(page, button);
        return button;
    }
}
