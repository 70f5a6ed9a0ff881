using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Where the player shares the game; it is empty so far.</summary>
public sealed class SharePanelUI : BaseUI
{
    public void ChangeShareBtnStatu() { }

    public void UpdateShareStatu() { }
}
