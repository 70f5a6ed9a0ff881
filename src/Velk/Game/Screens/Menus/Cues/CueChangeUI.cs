using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Lets the player change his cue at the table; it is empty so far.</summary>
public sealed class CueChangeUI : BaseUI;
