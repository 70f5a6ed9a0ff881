using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The map of the eat-ball levels; it is empty so far.</summary>
public sealed class EBMapUI : BaseUI
{
    public EBMapUI() => UINode = EUINode.UIMain;
}
