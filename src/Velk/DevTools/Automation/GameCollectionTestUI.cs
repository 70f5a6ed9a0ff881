using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A list of tests. No part of the game opens it.</summary>
public sealed class GameCollectionTestUI : BaseUI
{
    public Image Image { get; private set; } = null!;

    public Label Text { get; private set; } = null!;

    /// <summary>The pattern of a <see cref="UI.MainMenu.GCTestItem"/>.</summary>
    public SceneObject GCTestItem { get; private set; } = null!;

    protected override void InitializeComponent() =>
        (Image, Text, GCTestItem) = (Get<Image>("Image"), Get<Label>("Text"), Get("GCTestItem"));
}
