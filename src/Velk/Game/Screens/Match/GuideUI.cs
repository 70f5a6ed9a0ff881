using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Shows the lessons; it is empty so far.</summary>
public sealed class GuideUI : BaseUI;
