using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A row for one achievement. The device shows them itself, so no list is made of these.</summary>
public sealed class AchievementItem : BaseItem
{
    public Label Des { get; private set; } = null!;

    public Label Progress { get; private set; } = null!;

    public Button btnReceive { get; private set; } = null!;

    protected override void InitializeComponent() =>
        (Des, Progress, btnReceive) = (Get<Label>("Des"), Get<Label>("Progress"), Get<Button>("btnReceive"));
}
