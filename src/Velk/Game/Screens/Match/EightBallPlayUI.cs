using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>What stands around the table of a match; it is empty so far.</summary>
public sealed class EightBallPlayUI : BaseUI, PlayUITest;
