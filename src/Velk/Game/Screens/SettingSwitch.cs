using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A switch for something on the device. Its button and the sign beside it show whether that is on.</summary>
internal sealed class SettingSwitch
{
    private readonly Button button;
    private readonly Image sign;
    private readonly string name;
    private readonly Func<int> get;

    /// <param name="name">Of the sign's sprites, without "On" and "Off".</param>
    /// <param name="get">1 when it is on.</param>
    /// <param name="change">Switches it on or off.</param>
    public SettingSwitch(Button button, Image sign, string name, Func<int> get, Action change)
    {
        (this.button, this.sign, this.name, this.get) = (button, sign, name, get);
        button.AddClick(() =>
        {
            change();
            Show();
        });
        Show();
    }

    public void Show()
    {
        bool isOn = get() == 1;
        sign.SetSprite(name + (isOn ? "On" : "Off"));
        button.Get<Image>().SetSprite(isOn ? "SettingBtn1" : "SettingBtn2");
    }
}
