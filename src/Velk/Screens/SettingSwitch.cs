using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Binds a switch for something on the device: its button, and the sign beside it, show whether that is on.</summary>
internal static class SettingSwitch
{
    public static void Sound(Button button, Image sign) =>
        Bind(button, sign, "SettingSound", PlayerControl.I.GetSound, PlayerControl.I.ChangeSound);

    public static void Vibration(Button button, Image sign) =>
        Bind(button, sign, "SettingVibra", PlayerControl.I.GetVibrate, PlayerControl.I.ChangeVibrate);

    private static void Bind(Button button, Image sign, string name, Func<int> get, Action change)
    {
        button.AddClick(() =>
        {
            change();
            Show();
        });
        Show();

        void Show()
        {
            bool isOn = get() == 1;
            sign.SetSprite(name + (isOn ? "On" : "Off"));
            button.Get<Image>().SetSprite(isOn ? "SettingBtn1" : "SettingBtn2");
        }
    }
}
