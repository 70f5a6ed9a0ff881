using System.Collections;
using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>
/// The player's collection: all cues in a row, and one of them large. It opens with the one that he plays with, or the one it
/// is told.
/// </summary>
public sealed class CueUI : BaseUI
{
    private const float ChosenSize = 1.25f, Seconds = 0.5f;
    private const int BestQuality = 4, GoodQuality = 3, CueForRating = 1012;

    private readonly List<IconItem> icons = [];
    private LayoutRect content = null!;
    private float iconWidth;

    public CueUI() => (UINode, CloseAnim) = (EUINode.UIPopup, EUIAnim.Customize);

    /// <summary>Shows a cue large, and its icon in the row.</summary>
    public void RefreshItem(int cueId)
    {
        float x = 0, before = 0;
        foreach (IconItem icon in icons)
        {
            bool isChosen = icon.CueID == cueId;
            float width = isChosen ? iconWidth * ChosenSize : iconWidth;
            x += (before + width) / 2;
            before = width;
            Tween.KillAll(icon.gameObject);
            icon.transform.ScaleTo(isChosen ? ChosenSize : 1, Seconds);
            icon.transform.MoveLocalTo(0, x, Seconds);
            if (isChosen) ScrollTo(x);
        }
        ShowCue(cueId);
    }

    public override void Dispose()
    {
        icons.Dispose();
        base.Dispose();
        AdsControl.I.HideBanner();
    }

    protected override void InitializeComponent() => content = Get<LayoutRect>("Content");

    protected override void OnBound()
    {
        Get<Button>("HomeBtn").AddClick(CloseSelf);
        LayOutIcons();
        OnlineConfigControl.I.ShowBanner((int)Get<LayoutRect>("Banner").Position.Y);
        if (GetArg<int>(0) is not 0 and var cue) RefreshItem(cue);
    }

    protected override IEnumerator CloseAnimCustomize() => WindowClips.FadeOver(gameObject);

    /// <summary>The cue in use comes first, and is the large one.</summary>
    private void LayOutIcons()
    {
        SceneObject sample = Get("IconItem");
        sample.Active = false;
        iconWidth = sample.Layout.Size.X;
        int usingCue = CueControl.I.GetUsingCueID();
        float end = 0;
        foreach (CueData cue in CueControl.I.CueUISort().Values.Where(static cue => ConfigMgr.Instance.dicCue.ContainsKey(cue.ID)))
        {
            var icon = new IconItem();
            icon.Instantiate(sample, content);
            icon.SetData(cue, usingCue);
            float size = cue.ID == usingCue ? ChosenSize : 1;
            icon.transform.LocalScale = new(size);
            icon.transform.LocalPosition = icon.transform.LocalPosition with { X = end + iconWidth * size / 2 };
            end += iconWidth * size;
            icons.Add(icon);
        }
        content.Resize(width: end);
        ShowCue(usingCue);
    }

    /// <summary>Brings a place of the row to the middle of the screen, as far as the row goes.</summary>
    private void ScrollTo(float x)
    {
        float view = ((LayoutRect)content.Parent!).Size.X;
        float to = Math.Clamp(view / 2 - x, Math.Min(0, view - content.Size.X), 0);
        Tween.KillAll(content.Object);
        content.MoveAnchoredTo(content.AnchoredPosition with { X = to }, Seconds);
    }

    private void ShowCue(int id)
    {
        int quality = ConfigMgr.Instance.dicCue.GetValueOrDefault(id)?.Quality ?? 0;
        string badge = id == CueForRating || quality == GoodQuality ? "A" : quality == BestQuality ? $"{id}" : "B";
        foreach (Transform model in Get("Model").Transform.Children) model.Object.Active = model.Object.Name == $"{id}";
        foreach (Transform one in Get("Shadow").Transform.Children) one.Object.Active = one.Object.Name == badge;
    }
}
