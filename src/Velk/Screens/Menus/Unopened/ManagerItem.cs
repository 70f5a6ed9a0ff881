using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A manager in a list. The game has no managers.</summary>
public sealed class ManagerItem : BaseItem
{
    public Image Icon { get; private set; } = null!;

    public Label UnlockInfo { get; private set; } = null!;

    public SceneObject Select { get; private set; } = null!;

    public SceneObject Rp { get; private set; } = null!;

    protected override void InitializeComponent() =>
        (Icon, UnlockInfo, Select, Rp) = (Get<Image>("Icon"), Get<Label>("UnlockInfo"), Get("Select"), Get("Rp"));
}
