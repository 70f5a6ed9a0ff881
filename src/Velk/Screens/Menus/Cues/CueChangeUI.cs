using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The player's own cues, of which he takes one during a game. They come in from the left, and go back there.</summary>
public sealed class CueChangeUI : BaseUI
{
    private const float SlideSeconds = 0.5f;

    private readonly List<ChangeCueItem> items = [];
    private LayoutRect panel = null!;
    private bool isLeaving;

    public CueChangeUI() => UINode = EUINode.UITip;

    public override void Dispose()
    {
        DisposeItems();
        base.Dispose();
        TableCover.Set(false);
        MsgDispatcher.SendMessage(GlobalEventType.ShowBanner, true);
    }

    protected override void InitializeComponent() => panel = Get<LayoutRect>("BG");

    protected override void OnBound()
    {
        bool isOthersTurn = ConstData.GameMode == GameMode.EightBall && !EightBallControl.I.IsScreenInputEnabled;
        if (!isOthersTurn) TableCover.Set(true);
        AdsControl.I.HideBanner();
        Get<Button>("CloseBtn").AddClick(Leave);
        FillList();
        ShowChosen();
        panel.AnchoredPosition = panel.AnchoredPosition with { X = -Host.Screen.Width };
        panel.MoveLocalTo(0, 0, SlideSeconds);
    }

    private void FillList()
    {
        SceneObject sample = Get("ChangeCueItem");
        sample.Active = false;
        Transform pool = Get("CuePool").Transform;
        foreach (int id in CueControl.I.SortCue().Where(static id => ConfigMgr.Instance.dicCue.ContainsKey(id)))
        {
            var item = new ChangeCueItem();
            item.Instantiate(sample, Get("Content").Transform);
            item.SetData(id);
            if (pool.Find($"{id}") is { } cue)
            {
                cue.SetParent(item.GetCueParentTrans(), keepWorldPose: false);
                (cue.LocalPosition, cue.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            }
            items.Add(item);
        }
    }

    /// <summary>Brings the cue in use to the middle of the list, as far as that goes.</summary>
    private void ShowChosen()
    {
        var column = Get<VerticalLayout>("Content");
        float row = items[0].rectTransform.Size.Y + column.Spacing, view = ((LayoutRect)column.Layout.Parent!).Size.Y;
        float wanted = (items.FindIndex(static item => item.IsChosen) + 0.5f) * row - view / 2;
        column.Layout.AnchoredPosition = new(0, Math.Clamp(wanted, 0, Math.Max(0, items.Count * row - view)));
    }

    private void Leave()
    {
        if (isLeaving) return;
        isLeaving = true;
        DisposeItems();
        panel.MoveLocalTo(0, -Math.Max(Host.Screen.Width, 1080), SlideSeconds).OnDone(CloseSelf);
    }

    private void DisposeItems()
    {
        foreach (ChangeCueItem item in items) item.Dispose();
        items.Clear();
    }
}
