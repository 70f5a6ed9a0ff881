using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Shows short texts that float away; it is empty so far.</summary>
public sealed class ComPopTextUI : BaseUI
{
    public void ShowPopItem(string text, Color color) { }
}
