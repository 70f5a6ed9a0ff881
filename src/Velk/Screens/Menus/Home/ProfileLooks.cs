using Engine.Rendering;
using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The player's picture and name, as all screens show them. Who has none of his own looks as the template does.</summary>
internal sealed class ProfileLooks(Image picture, Label name)
{
    private readonly Sprite? anybody = picture.Sprite;

    public void Show()
    {
        picture.Sprite = PersonalInfoControl.I.headImage is { } own ? new(own) { Pivot = Vector2.Zero } : anybody;
        picture.Object.Active = picture.Sprite != null;
        string nickname = PersonalInfoControl.I.name ?? "";
        UILangText words = name.Need<UILangText>();
        words.Enabled = nickname == "";
        words.Refresh();
        if (nickname != "") name.Text = nickname;
    }
}
