using System.Collections;
using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Covers the screen, so that nothing can be touched. Once it was open it stays, and is shown and hidden in its place.</summary>
public sealed class MaskUI : BaseUI
{
    private const float LongestSeconds = 4;

    private Image mask = null!;
    private SceneObject picture = null!;
    private Routine? closing;

    public MaskUI() => UINode = EUINode.UIStory;

    /// <summary>Shows the mask anew. It does not go away with the one before.</summary>
    public void ShowMask(MaskType type)
    {
        closing?.Stop();
        Cover(type);
    }

    /// <summary>Hides the mask by itself, in case nobody does.</summary>
    public void CloseLater()
    {
        closing = UpdateManager.Instance.StartRoutine(CloseSoon());
        IEnumerator CloseSoon()
        {
            yield return Wait.Seconds(LongestSeconds);
            Close();
        }
    }

    public new void Close()
    {
        if (mask.Exists()) mask.Object.Active = false;
    }

    protected override void InitializeComponent()
    {
        mask = Get<Image>("Mask");
        picture = mask.Transform.Find("Image")!.Object;
    }

    protected override void OnBound()
    {
        ToolControl.I.MaskUI = this;
        Cover(GetArg<MaskType>());
    }

    private void Cover(MaskType type)
    {
        picture.Active = type == MaskType.Gray;
        mask.Color = Color.Black.WithAlpha(type switch
        {
            MaskType.Transparent => 0,
            MaskType.Gray => 0.5f,
            _ => 1,
        });
        mask.Object.Active = true;
    }
}
