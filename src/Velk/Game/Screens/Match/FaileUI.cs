using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A level is lost; it is empty so far.</summary>
public sealed class FaileUI : BaseUI;
