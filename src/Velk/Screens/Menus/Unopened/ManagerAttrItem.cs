using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>What a manager can do, and how well. The game has no managers.</summary>
public sealed class ManagerAttrItem : BaseItem
{
    public SceneObject MaxTips { get; private set; } = null!;

    public Label AttrName { get; private set; } = null!;

    public Image ProgressImg { get; private set; } = null!;

    public Label CurAttr { get; private set; } = null!;

    public Label NextAttr { get; private set; } = null!;

    protected override void InitializeComponent()
    {
        (MaxTips, ProgressImg) = (Get("MaxTips"), Get<Image>("ProgressImg"));
        (AttrName, CurAttr, NextAttr) = (Get<Label>("AttrName"), Get<Label>("CurAttr"), Get<Label>("NextAttr"));
    }
}
