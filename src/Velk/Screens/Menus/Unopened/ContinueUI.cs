using Engine.Animation;
using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Would ask whether the player goes on. No part of the game opens it: a lost level goes on from <see cref="FaileUI"/>.</summary>
public sealed class ContinueUI : BaseUI
{
    public Button btnClose { get; private set; } = null!;

    public Button btnEnter { get; private set; } = null!;

    public Label DesText { get; private set; } = null!;

    public Image PropIcon { get; private set; } = null!;

    public Image Progress { get; private set; } = null!;

    public ClipPlayer BG { get; private set; } = null!;

    protected override void InitializeComponent()
    {
        (btnClose, btnEnter, DesText) = (Get<Button>("btnClose"), Get<Button>("btnEnter"), Get<Label>("DesText"));
        (PropIcon, Progress, BG) = (Get<Image>("PropIcon"), Get<Image>("Progress"), Get<ClipPlayer>("BG"));
    }
}
