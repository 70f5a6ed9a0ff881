using System.Collections;
using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Covers the screen, so that nothing can be touched. Once it was open it stays, and is shown and hidden in its place.</summary>
public sealed class MaskUI : BaseUI
{
    private const float LongestSeconds = 4, LiftSeconds = 0.4f;

    private Image mask = null!;
    private SceneObject picture = null!;
    private Routine? closing;
    private Tween? lifting;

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

    /// <summary>Gives the screen free at once; the dark takes a moment to lift.</summary>
    public new void Close()
    {
        if (!mask.Exists() || !mask.TakesHits) return;
        (mask.TakesHits, picture.Active) = (false, false);
        if (mask.Color.A == 0) mask.Object.Active = false;
        else lifting = mask.FadeTo(0, LiftSeconds).SetEase(Ease.InOutQuad).OnDone(() => mask.Object.Active = false);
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
        lifting?.Kill();
        (mask.TakesHits, picture.Active) = (true, type == MaskType.Gray);
        mask.Color = Color.Black.WithAlpha(type switch
        {
            MaskType.Transparent => 0,
            MaskType.Gray => 0.5f,
            _ => 1,
        });
        mask.Object.Active = true;
    }
}
