using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A home screen with managers, tasks and check-ins. No part of the game opens it.</summary>
public sealed class MainUI : BaseUI
{
    public LayoutRect ManagerRoot { get; private set; } = null!;

    public Label Name { get; private set; } = null!;

    public Label Lv { get; private set; } = null!;

    public HorizontalLayout LoveRoot { get; private set; } = null!;

    public Button btnGoLevel { get; private set; } = null!;

    public Button btnDailyTask { get; private set; } = null!;

    public Button btnCheckIn { get; private set; } = null!;

    public SceneObject CheckRedPoint { get; private set; } = null!;

    public SceneObject TaskRedPoint { get; private set; } = null!;

    protected override void InitializeComponent()
    {
        ManagerRoot = Get<LayoutRect>("ManagerRoot");
        (Name, Lv, LoveRoot) = (Get<Label>("Name"), Get<Label>("Lv"), Get<HorizontalLayout>("LoveRoot"));
        (btnGoLevel, btnDailyTask, btnCheckIn) = (Get<Button>("btnGoLevel"), Get<Button>("btnDailyTask"), Get<Button>("btnCheckIn"));
        (CheckRedPoint, TaskRedPoint) = (Get("CheckRedPoint"), Get("TaskRedPoint"));
    }
}
