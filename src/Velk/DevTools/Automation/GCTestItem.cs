using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A test in the list of <see cref="GameCollectionTestUI"/>.</summary>
public sealed class GCTestItem : BaseItem
{
    public Image Image { get; private set; } = null!;

    protected override void InitializeComponent() => Image = Get<Image>("Image");
}
