namespace NewVelk;

/// <summary>The mark on the button for sharing, as it is saved, under the names of its members.</summary>
public sealed class ShareBtnRedPointData
{
    /// <summary>Whether there is something to share or to take.</summary>
    public bool isShowRedPoint = true;

    /// <summary>Kept with the rest; nothing sets it.</summary>
    public bool isRewardAvailable;

    /// <summary>Whether the home screen has shown the button.</summary>
    public bool isShowShareBtn;
}
