using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Greets the player by his name.</summary>
public sealed class HelloUI : BaseUI
{
    private Label title = null!;

    public HelloUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.Customize, EUIAnim.Customize);

    protected override void InitializeComponent()
    {
        title = Get<Label>("Title");
        Get<Button>("btnOk").AddClick(CloseSelf);
    }

    public override void Refresh() => title.Text = $"Hello, {GetArg<string>()}!";
}
