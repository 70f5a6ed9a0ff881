using GameFramework;

namespace NewVelk;

/// <summary>Remembers whether the button for sharing carries its mark. It is saved along with everything else.</summary>
[ModelRegister("NewVelk")]
public sealed class ShareBtnRedPointManager : DataManagerBase
{
    private ShareBtnRedPointData data = new();
    private bool isTempShowRedPoint;

    public override void OnInit() => UpdataData(true);

    public override bool CanRead(string json) => SavedText.IsWhole<ShareBtnRedPointData>(json);

    public override void UpdateDataCallBack(string json)
    {
        base.UpdateDataCallBack(json);
        data = SavedText.Read<ShareBtnRedPointData>(this, json) ?? new();
        isTempShowRedPoint = true;
    }

    public override void OnSave() => SaveLocalData(RecordJson.Write(data));

    public override void OnRelease() { }

    public bool GetIsShowRedPoint() => data.isShowRedPoint;

    public void SetIsShowRedPoint(bool isShown) => data.isShowRedPoint = isShown;

    public bool GetIsRewardAvailable() => data.isRewardAvailable;

    public void SetIsRewardAvailable(bool isAvailable) => data.isRewardAvailable = isAvailable;

    public bool GetIsShowShareBtn() => data.isShowShareBtn;

    public void SetIsShowShareBtn(bool isShown) => data.isShowShareBtn = isShown;

    /// <summary>Whether the player has not looked at the panel since the game started.</summary>
    public bool GetIsTempShowRedPoint() => isTempShowRedPoint;

    public void SetIsTempShowRedPoint(bool isShown) => isTempShowRedPoint = isShown;
}
