using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>The small card that carries pieces from a box to their cue.</summary>
public sealed class FlyCardItem : BaseItem
{
    public Action<FlyCardItem>? onClick { get; set; }

    public void SetData(int cueId) =>
        CueLooks.ShowCard(ConfigMgr.Instance.dicCue[cueId], Get<Image>("CueIcon"), Get<Image>("Quality"), Get<Image>("QualityBg"));

    public override void Dispose()
    {
        base.Dispose();
        onClick = null;
    }

    protected override void OnBound() => gameObject.AddClick(() => onClick?.Invoke(this));
}
