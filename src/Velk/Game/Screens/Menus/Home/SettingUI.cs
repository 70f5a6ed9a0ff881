/*
 * Runs the settings window: two switches and a column of buttons that lead to pages of the SDK.
 * InitializeComponent fetches the switch parts, and OnBound then wires every button and draws the
 * first state. The switches keep no state here; each click changes the setting in PlayerControl,
 * and the pictures are drawn again from what it reports.
 */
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

    /// <summary>
    /// Null until InitializeComponent has run, so nothing may draw the switches before that.
    /// </summary>
    private Button btnSound = null!, btnVibra = null!;
    private Image soundImg = null!, vibraImg = null!;

    public SettingUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIAlert, EUIAnim.Customize, EUIAnim.Customize);

    protected override void InitializeComponent()
    {
        (btnSound, btnVibra) = (Get<Button>("BtnSound"), Get<Button>("BtnVibra"));
        (soundImg, vibraImg) = (Get<Image>("SoundImg"), Get<Image>("VibraImg"));
    }

    protected override void OnBound()
    {
        Get<Button>("CloseBtn").AddClick(OnCloseClick);
        btnSound.AddClick(OnSoundClick);
        btnVibra.AddClick(OnVibrationClick);
        BindPage("BtnFeedback", SDKOpenFunction.ShowFeedback);
        BindPage("BtnPrivacy", SDKOpenFunction.ShowPolicy);
        BindPage("BtnUser", SDKOpenFunction.ShowUserProtocol);
        // BindPage returns the button, so this click handler joins the sound that BindPage has
        // already added.
        BindPage("BtnShare", SDKOpenFunction.ShowShare).AddClick(static () => AppUserManager.Instance.ShowShareApp(PlainShare, "", ""));
        // Kept in a variable because whether it is visible decides the layout at the end of this
        // method.
        Button choices = BindPage("BtnEuPrivacy", SDKOpenFunction.GDPRUser), more = Get<Button>("BtnMoreSettings");
        more.Object.Active = SDKToolManager.Instance.IsShowMoreSettingStatic();
        // This button does not go through BindPage, so it gets no click sound and its visibility
        // is set by hand above.
        more.AddClick(static () => SDKToolManager.Instance.StartSettingStatic_M(""));
        ShowSound();
        ShowVibration();
        // Has to follow the binding of the button, which settles whether it is there; otherwise
        // the column would be placed by a stale state.
        if (!choices.Object.Active) Get<LayoutRect>("Content").LocalPosition = ShorterContent;
    }

    /// <summary>A button that is there only if the device has the page, and leads to it.</summary>
    private Button BindPage(string outlet, SDKOpenFunction page)
    {
        Button button = Get<Button>(outlet);
        SDKExtension.BindFunctionBtn(page, button);
        button.AddClick(static () => AudioControl.I.Play(AudioDefine.Click));
        return button;
    }

    private void OnCloseClick()
    {
        AudioControl.I.Play(AudioDefine.Click);
        CloseSelf();
    }

    private void OnSoundClick()
    {
        // The change comes first, since ShowSound reads the setting back from PlayerControl.
        PlayerControl.I.ChangeSound();
        ShowSound();
    }

    private void OnVibrationClick()
    {
        PlayerControl.I.ChangeVibrate();
        ShowVibration();
    }

    /// <summary>
    /// The setting is a number, and only 1 counts as on; any other value shows the off pictures.
    /// </summary>
    private void ShowSound() => ShowSwitch(btnSound, soundImg, PlayerControl.I.GetSound() == 1, "SettingSoundOn", "SettingSoundOff");

    private void ShowVibration() => ShowSwitch(btnVibra, vibraImg, PlayerControl.I.GetVibrate() == 1, "SettingVibraOn", "SettingVibraOff");

    /// <summary>
    /// The sign has its own pair of sprites for each setting, while both buttons share one pair of
    /// backgrounds.
    /// </summary>
    private static void ShowSwitch(Button button, Image sign, bool isOn, string on, string off)
    {
        sign.SetSprite(isOn ? on : off, UIAtlas.PublickIcon);
        button.Get<Image>().SetSprite(isOn ? "SettingBtn1" : "SettingBtn2", UIAtlas.PublickIcon);
    }
}
