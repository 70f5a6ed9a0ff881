using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Offers another cue before a level; it is empty so far.</summary>
public sealed class CueSelectUI : BaseUI;
