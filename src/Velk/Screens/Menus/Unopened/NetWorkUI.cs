using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Would tell that nobody answers. No part of the game opens it.</summary>
public sealed class NetWorkUI : BaseUI
{
    public Button btnClose { get; private set; } = null!;

    public Button btnSure { get; private set; } = null!;

    protected override void InitializeComponent() => (btnClose, btnSure) = (Get<Button>("btnClose"), Get<Button>("btnSure"));
}
