using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Covers the screen, so that nothing can be touched; it is empty so far.</summary>
public sealed class MaskUI : BaseUI
{
    public void ShowMask(MaskType type) { }

    /// <summary>Goes away by itself, in case nobody closes it.</summary>
    public void CloseLater() { }

    public new void Close() { }
}
