using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Lays props on the pockets; it is empty so far.</summary>
public sealed class PropUI : BaseUI;
