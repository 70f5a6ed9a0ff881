using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Where the player chooses whom to play; it is empty so far.</summary>
public sealed class EightBallEnterUI : BaseUI
{
    public EightBallEnterUI() => UINode = EUINode.UIMain;
}
