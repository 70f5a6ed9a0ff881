using GameFramework;

namespace Velk.Sdk;

/// <summary>Asks whether the game may show notifications; by itself only in runs before which it never did.</summary>
public sealed class PushPermissionRequest : PermissionRequestBase
{
    public PushPermissionRequest()
    {
        if (IsInReview || SDKToolManager.Instance.IsAllowedUserNotificationStatic() != 0 || GlobalData.NoticeCount != 0) return;
        isNeedRequestPermission = true;
        if (!ReadMoment()) (needOpenUICount, needGameTimes) = (1, 0);
    }

    public override int Priority => PermissionPriority.PushPriority;

    public override bool IsConditionMet(int openUICount, float gameTimes) =>
        isNeedRequestPermission && IsLateEnough(openUICount, gameTimes);

    public override void RequestPermission()
    {
        GlobalData.NoticeCount = 1;
        SDKToolManager.Instance.ShowAllowedUserNotificationStatic();
    }

    /// <summary>The device asks only once; afterwards the player finds the switch in its settings.</summary>
    public override void ActivelyRequestPermission()
    {
        if (IsInReview)
        {
            CLog.SDKLog("审核开，不进行推送权限申请！！！！");
            return;
        }
        if (GlobalData.NoticeCount != 0)
        {
            AppInfoManager.Instance.JumpToAppSetting();
            return;
        }
        CLog.SDKLog("系统申请还没有弹出，调用系统申请");
        RequestPermission();
    }

    /// <summary>Takes the moment from the online parameter; where that is damaged, the last good one.</summary>
    private bool ReadMoment()
    {
        if (AppInfoManager.Instance.GetOnlineConfigParams("Notice_touchtime") is not { Length: > 0 } online) return false;
        if (ParsingParams(online))
        {
            GlobalData.NoticeTouchtime = Moment;
            return true;
        }
        if (GlobalData.NoticeTouchtime is not { Length: > 0 } last) return false;
        if (ParsingParams(last)) return true;
        GlobalData.NoticeTouchtime = "";
        return false;
    }
}
