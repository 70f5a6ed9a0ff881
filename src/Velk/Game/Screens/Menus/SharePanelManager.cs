using GameFramework;

namespace NewVelk;

/// <summary>What the player shared; nothing is kept of it yet.</summary>
[ModelRegister("NewVelk")]
public sealed class SharePanelManager : DataManagerBase
{
    /// <summary>Whether the player is choosing with whom to share.</summary>
    public bool IsSharing;

    /// <summary>Whether he left the game for it.</summary>
    public bool IsLeftForShare;

    public void SetIsShareToday(bool isShared) { }

    public void AddNoewProgress(int count) { }

    public int GetNowProgress() => 0;

    /// <param name="count">Shares that complete the reward.</param>
    public void SetTotalProgress(int count) { }

    /// <summary>Whether the player has the reward.</summary>
    public bool GetIsReceive() => false;

    public override void OnInit() { }

    public override void OnSave() { }

    public override void OnRelease() { }
}
