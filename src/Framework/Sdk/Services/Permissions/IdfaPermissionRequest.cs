/*
 * Settles in its constructor whether the player will be asked and from which moment. PermissionMgr
 * then tests IsConditionMet at each trigger and calls RequestPermission if this request is the due
 * one of highest priority.
 */
using GameFramework;

namespace Velk.Sdk;

/// <summary>Asks whether advertisers may recognise the player, where an online parameter says when.</summary>
public sealed class IdfaPermissionRequest : PermissionRequestBase
{
    private const int NotAsked = -1;

    public IdfaPermissionRequest()
    {
        if (IsInReview)
        {
            isNeedRequestPermission = true;
            return;
        }
        // Missing, empty or unreadable text leaves the request off for good: "3_120" asks from the
        // third home screen and 120 seconds, "3" alone does not.
        if (AppInfoManager.Instance.GetOnlineConfigParams("IDFA_touchtime") is not { Length: > 0 } online || !ParsingParams(online)) return;
        isNeedRequestPermission = true;
        GlobalData.IDFATouchtime = Moment;
    }

    public override int Priority => PermissionPriority.IDFAPriority;

    public override bool IsConditionMet(int openUICount, float gameTimes)
    {
        CLog.SDKLog($"IDFA:触发检查权限OpenHomeUITimes=[{openUICount}] GameTimes=[{gameTimes}] isNeedRequestPermission=[{isNeedRequestPermission}]");
        if (!isNeedRequestPermission) return false;
        // In review the device's state is not read, so the moment alone decides.
        int state = IsInReview ? NotAsked : AppInfoManager.Instance.GetATTrackStateStatic();
        CLog.SDKLog($"IDFA:当前IDFA的状态{state}");
        CLog.SDKLog($"IDFA:needOpenUICount={needOpenUICount} OpenUICount={openUICount} needGameTimes={needGameTimes} GameTimes={gameTimes} ");
        return state == NotAsked && IsLateEnough(openUICount, gameTimes);
    }

    public override void RequestPermission()
    {
        CLog.SDKLog("IDFA:申请IDFA权限");
        AppInfoManager.Instance.ShowAllowedUserATTrackStatic();
    }
}
