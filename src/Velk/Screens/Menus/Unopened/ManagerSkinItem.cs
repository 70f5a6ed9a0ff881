using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>What a manager can wear. The game has no managers.</summary>
public sealed class ManagerSkinItem : BaseItem
{
    public Image UnlockBG { get; private set; } = null!;

    public Image Icon { get; private set; } = null!;

    public Image btnClick { get; private set; } = null!;

    public Image BG { get; private set; } = null!;

    public Label Num { get; private set; } = null!;

    public Label State { get; private set; } = null!;

    public Label UnlockState { get; private set; } = null!;

    public SceneObject IntimacyBG { get; private set; } = null!;

    public SceneObject LockBG { get; private set; } = null!;

    protected override void InitializeComponent()
    {
        (UnlockBG, Icon, btnClick, BG) = (Get<Image>("UnlockBG"), Get<Image>("Icon"), Get<Image>("btnClick"), Get<Image>("BG"));
        (Num, State, UnlockState) = (Get<Label>("Num"), Get<Label>("State"), Get<Label>("UnlockState"));
        (IntimacyBG, LockBG) = (Get("IntimacyBG"), Get("LockBG"));
    }
}
