using Engine.UI;
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Offers the reward of <see cref="IDFAHelper"/>. A player who comes back from the device's settings and has allowed it there
/// gets the reward without another tap.
/// </summary>
public sealed class IDFAMono : Behaviour
{
    private const double SecondsBetweenChecks = 1;

    private IDFAState stateAtStart;
    private double nextCheck;

    public Button btnOpenIDFA { get; set; } = null!;

    public Button btnReceiveAward { get; set; } = null!;

    /// <summary>Says that the player has his reward.</summary>
    public SceneObject objReceiveTips { get; set; } = null!;

    /// <summary>Gives the reward.</summary>
    public Action? ReceiveAwardCallBack { get; set; }

    protected override void OnStart()
    {
        stateAtStart = IDFAHelper.RefreshState();
        nextCheck = Host.Clock.Now;
        btnOpenIDFA.AddClick(OnClickOpenIDFA);
        btnReceiveAward.AddClick(OnClickReceiveAward);
        RefreshView();
    }

    protected override void OnFrame()
    {
        if (IDFAHelper.State == IDFAState.ReceiveAward || Host.Clock.Now <= nextCheck) return;
        nextCheck += SecondsBetweenChecks;
        IDFAHelper.RefreshState();
        if (stateAtStart != IDFAState.NoOpenIDFA || IDFAHelper.State != IDFAState.NoReceiveAward) return;
        IDFAHelper.MarkIDFAOpen();
        OnClickReceiveAward();
    }

    public void RefreshView()
    {
        btnOpenIDFA.Object.Active = IDFAHelper.State == IDFAState.NoOpenIDFA;
        btnReceiveAward.Object.Active = IDFAHelper.State == IDFAState.NoReceiveAward;
        objReceiveTips.Active = IDFAHelper.State == IDFAState.ReceiveAward;
    }

    public void OnClickOpenIDFA() => IDFAHelper.OnClickOpenIDFA();

    public void OnClickReceiveAward()
    {
        IDFAHelper.ReceiveAward();
        RefreshView();
        ReceiveAwardCallBack?.Invoke();
    }
}
