using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A level is won; it is empty so far.</summary>
public sealed class WinUI : BaseUI;
