using Engine.Animation;
using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>A cue in the row of the collection. One of which the player has nothing yet is locked.</summary>
public sealed class IconItem : BaseItem
{
    private SceneObject lockMask = null!;

    public int CueID { get; private set; }

    public Action<IconItem>? onClick { get; set; }

    /// <param name="usingCue">Makes no difference.</param>
    public void SetData(CueData data, int usingCue)
    {
        CueID = data.ID;
        CueConfig row = ConfigMgr.Instance.dicCue[CueID];
        CueLooks.ShowCard(row, Get<Image>("CueIcon"), Get<Image>("CueQuality"), Get<Image>("QualityBg"));
        int pieces = CueControl.I.GetCuePiece(CueID);
        bool isOwned = CueControl.I.IfUnlockCue(CueID);
        Label count = Get<Label>("CueNum");
        count.Text = CueLooks.Count(pieces, row);
        count.Object.Active = !isOwned;
        lockMask.Active = !isOwned && pieces == 0;
    }

    public override void Dispose()
    {
        base.Dispose();
        onClick = null;
    }

    protected override void InitializeComponent() => lockMask = Get("Mask");

    protected override void OnBound() => gameObject.AddClick(Choose);

    private void Choose()
    {
        if (lockMask.Active)
        {
            lockMask.GetBelow<ClipPlayer>()?.Play();
            return;
        }
        AudioControl.I.Play(AudioDefine.Click);
        GameModule.UI.GetUI<CueUI>()?.RefreshItem(CueID);
    }
}
