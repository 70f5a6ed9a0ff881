using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>What stands around the table in play; it is empty so far.</summary>
public sealed class PlayUI : BaseUI, PlayUITest;
