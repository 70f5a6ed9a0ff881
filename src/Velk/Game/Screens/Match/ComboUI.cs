using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Praises the player; it is empty so far.</summary>
public sealed class ComboUI : BaseUI
{
    public void Show(LangImgType kind) { }
}
