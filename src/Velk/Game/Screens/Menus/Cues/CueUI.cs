using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The player's cues; it is empty so far.</summary>
public sealed class CueUI : BaseUI
{
    public CueUI() => UINode = EUINode.UIPopup;
}
