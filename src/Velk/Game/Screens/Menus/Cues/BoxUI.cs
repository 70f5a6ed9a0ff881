using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The box with pieces of cues; it is empty so far.</summary>
public sealed class BoxUI : BaseUI
{
    public void CloseMask() { }
}
