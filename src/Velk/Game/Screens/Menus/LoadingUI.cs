using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The first screen; it is empty so far.</summary>
public sealed class LoadingUI : BaseUI
{
    /// <summary>A part of what it waits for is there.</summary>
    public void LoadOver() { }
}
