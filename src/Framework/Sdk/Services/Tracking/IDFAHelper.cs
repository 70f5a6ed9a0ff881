using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// A game may reward the player once for letting advertisers recognise him. This follows what he allows on the device, and
/// remembers whether he has his reward.
/// </summary>
public static class IDFAHelper
{
    private const int NotAsked = -1, Allowed = 1, NoIdentifier = 2;

    private static readonly PerGame<IDFAState> state = new();

    /// <summary>As <see cref="RefreshState"/> last found it.</summary>
    public static IDFAState State => state.Value;

    private static int DeviceState => AppInfoManager.Instance.GetATTrackStateStatic();

    /// <summary>Whether the game should offer the reward.</summary>
    public static bool RefreshIDFAEnterState()
    {
        bool isWanted = AppInfoManager.Instance.GetOnlineConfigParams("IDFA_Game_" + AppSetting.MineGameName) == "1";
        RefreshState();
        if (!isWanted)
        {
            CLog.SDKLog("IDFA:在线参数配置错误");
            return false;
        }
        if (!SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false))
        {
            CLog.SDKLog("IDFA:审核状态，不开启入口");
            return false;
        }
        CLog.SDKLog($"IDFA:iDFAState={State}");
        return State is IDFAState.NoOpenIDFA or IDFAState.NoReceiveAward;
    }

    /// <summary>Asks the device what the player allows.</summary>
    public static IDFAState RefreshState()
    {
        int device = DeviceState;
        if (device == NoIdentifier) return state.Value = IDFAState.NoIDFA;
        if (device == Allowed) ReportIDFA("Open");
        else if (GlobalData.IDFAIsOpen == 1) ReportIDFA("Close");
        GlobalData.IDFAIsOpen = device == Allowed ? 1 : 0;
        return state.Value = GlobalData.IDFAReceiveAward != 0 ? IDFAState.ReceiveAward
            : device == Allowed ? IDFAState.NoReceiveAward
            : IDFAState.NoOpenIDFA;
    }

    /// <summary>Leads the player to where he can allow it: the device asks only once, afterwards there is a switch.</summary>
    public static void OnClickOpenIDFA()
    {
        if (State != IDFAState.NoOpenIDFA) return;
        ReportIDFA("Click");
        if (DeviceState == NotAsked) AppInfoManager.Instance.ShowAllowedUserATTrackStatic();
        else AppInfoManager.Instance.ShowPreferences();
    }

    public static void MarkIDFAOpen()
    {
        if (State == IDFAState.NoReceiveAward) GlobalData.IDFAIsOpen = 1;
    }

    /// <summary>Remembers for good that the player has his reward.</summary>
    public static void ReceiveAward()
    {
        GlobalData.IDFAReceiveAward = 1;
        UserDataPrefs.OnSave();
        state.Value = IDFAState.ReceiveAward;
    }

    /// <summary>Counts each step of a player once.</summary>
    public static void ReportIDFA(string step) =>
        ReportManager.Instance.OnEventOnlyOnce("IDFAreward", $"{step}_{AppSetting.MineGameName}");
}
