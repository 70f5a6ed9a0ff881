using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The bar with the kinds of play; it is empty so far.</summary>
public sealed class BottomPageCuttingUI : BaseUI;
