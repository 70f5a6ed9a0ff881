using GameFramework;

namespace Velk.Sdk;

/// <summary>Asks the player for permissions, one at a time and only at good moments.</summary>
public static class PermissionMgr
{
    private static readonly PerGame<OrderedDictionary<PermissionType, PermissionRequestBase>> requests = new(static () => []);

    public static bool UserNotificationPermission => SDKToolManager.Instance.IsAllowedUserNotificationStatic() == 1;

    public static bool IDFAPermission => AppInfoManager.Instance.GetATTrackStateStatic() == 1;

    /// <summary>Notes that the game wants a permission. When to ask for it is read here, once.</summary>
    public static void DefineRequestPermission(PermissionType type)
    {
        if (requests.Value.ContainsKey(type))
        {
            CLog.SDKLog($"权限申请错误---重复的权限申请=[{type}]");
            return;
        }
        PermissionRequestBase? request = type switch
        {
            PermissionType.Push => new PushPermissionRequest(),
            PermissionType.IDFA => new IdfaPermissionRequest(),
            _ => null,
        };
        if (request != null) requests.Value.Add(type, request);
    }

    /// <summary>A good moment: of the requests that are due, the most important one asks.</summary>
    /// <param name="homeScreenCount">How often the home screen has opened in this run.</param>
    public static void TriggerRequestPermission(int homeScreenCount, float playSeconds)
    {
        CLog.SDKLog($"IDFA:触发申请权限OpenHomeUITimes=[{homeScreenCount}] GameTimes=[{playSeconds}]");
        if (requests.Value.Count == 0) return;
        CLog.SDKLog("IDFA:寻找定义的权限");
        requests.Value.Values.Where(request => request.IsConditionMet(homeScreenCount, playSeconds))
            .MaxBy(static request => request.Priority)?.RequestPermission();
    }

    /// <summary>Asks now, because the player wants to give the permission.</summary>
    public static void ActivelyRequestPermission(PermissionType type)
    {
        if (requests.Value.TryGetValue(type, out PermissionRequestBase? request)) request.ActivelyRequestPermission();
        else CLog.SDKLog($"没有定义[{type}]权限");
    }

    public static void Shutdown() => requests.Value.Clear();
}
