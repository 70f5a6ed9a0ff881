using GameFramework;

namespace NewVelk;

/// <summary>The mark on the home screen's button for sharing. It shows while there is something to share or a reward to take.</summary>
public sealed class ShareBtnRedPointControl : ControlBase<ShareBtnRedPointControl>
{
    private ShareBtnRedPointManager model = null!;
    private bool isGetReword;

    public override void OnInit()
    {
        model = DataManagerPool.Instance.GetModel<ShareBtnRedPointManager>()!;
        isGetReword = false;
    }

    public bool GetIsShowRedPoint() => model.GetIsShowRedPoint();

    public void SetIsShowRedPoint(bool isShown) => model.SetIsShowRedPoint(isShown);

    /// <inheritdoc cref="ShareBtnRedPointManager.GetIsTempShowRedPoint"/>
    public bool GetIsTempShowRedPoint() => model.GetIsTempShowRedPoint();

    public void SetIsTempShowRedPoint(bool isShown) => model.SetIsTempShowRedPoint(isShown);

    /// <summary>Whether a complete reward outlasts the day.</summary>
    public bool GetIsGetReword() => isGetReword;

    public void SetIsGetReword(bool value) => isGetReword = value;

    /// <summary>Has the home screen draw the mark anew, if it is open.</summary>
    public void UpdateRedPoint() => GameModule.UI.GetUI<UI.MainMenu.MapUI>()?.UpdateRedPoint();
}
