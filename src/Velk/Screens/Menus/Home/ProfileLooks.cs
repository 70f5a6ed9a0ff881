using Engine.Rendering;
using Engine.UI;

namespace NewVelk.UI.MainMenu;

/// <summary>The player's picture and name, as all menus show them.</summary>
internal static class ProfileLooks
{
    /// <summary>Who has no picture or no name of his own keeps what the template shows.</summary>
    public static void Show(Image picture, Label name)
    {
        if (PersonalInfoControl.I.headImage is { } own) picture.Sprite = new(own) { Pivot = Vector2.Zero };
        if (PersonalInfoControl.I.name is { Length: > 0 } nickname) name.Text = nickname;
    }
}
