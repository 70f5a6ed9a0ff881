using GameFramework;
using Velk.Sdk;

namespace GMModule;

/// <summary>
/// Notifications for somebody who is away: when the game loses the player's attention all are handed to the device, and all
/// are taken back when he returns. A game that wants them registers this control.
/// </summary>
public sealed class NotifyControl : ControlBase<NotifyControl>
{
    private const string Off = "0";

    private readonly OrderedDictionary<string, NotifyBase> fixedOnes = [];
    private readonly OrderedDictionary<string, NotifyBase> delayedOnes = [];

    /// <summary>From online, in place of the game's own words.</summary>
    private readonly Dictionary<string, NotifyData> onlineTexts = [];

    private bool isFixedOn;
    private bool isDelayedOn = true;

    public override void OnInit()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
        isFixedOn = LoadFixedNotify();
        LoadDelayNotifyTexts();
        if (!isFixedOn && !isDelayedOn) return;
        ClearNotify();
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        base.OnDispose();
    }

    /// <summary>Adds a notification for one moment, or gives the one of this name another.</summary>
    /// <inheritdoc cref="NotifyBase(string, long, string, string)"/>
    public void AddDelayNotify(string id, long seconds, string titles, string contents)
    {
        if (!isDelayedOn) return;
        CLog.Log($"【推送】新增{id} / {seconds} / {titles} / {contents}");
        if (onlineTexts.TryGetValue(id, out NotifyData? online)) (titles, contents) = (online.title!, online.content!);
        Keep(id, () => delayedOnes[id] = new(id, seconds, titles, contents));
    }

    public void ClearDelayNotifyByID(string id)
    {
        if (delayedOnes.Remove(id)) SaveNotify();
    }

    /// <summary>Hands all to the device, in place of those that it has.</summary>
    public void SaveNotify()
    {
        ClearNotify();
        CLog.Log($"【推送】保存{fixedOnes.Count} / {delayedOnes.Count}");
        if (isFixedOn) foreach (NotifyBase one in fixedOnes.Values) one.Notify();
        if (isDelayedOn) foreach (NotifyBase one in delayedOnes.Values) one.Notify();
    }

    public void ClearNotify() => SDKToolManager.Instance.ClearNotify("");

    /// <returns>Whether there are any.</returns>
    public bool LoadFixedNotify()
    {
        string? text = AppInfoManager.Instance.GetOnlineConfigParams("CommonLocalNotify");
        CLog.Log("【推送】固定推送" + text);
        if (string.IsNullOrEmpty(text)) return false;
        foreach (string entry in text.Split('#'))
        {
            Keep(entry, () =>
            {
                var one = new NotifyBase(entry);
                if (!fixedOnes.TryAdd(one.ID!, one)) throw new FormatException("There is one of this name already.");
            });
        }
        return true;
    }

    public void LoadDelayNotifyTexts()
    {
        string? text = AppInfoManager.Instance.GetOnlineConfigParams("CommonDelayNotify");
        if (text == Off)
        {
            isDelayedOn = false;
            return;
        }
        foreach (string entry in string.IsNullOrEmpty(text) ? [] : text.Split('#'))
        {
            Keep(entry, () =>
            {
                if (entry.Split(';') is not [string id, string titles, string contents, ..]) throw new FormatException("It has fewer than three fields.");
                if (!onlineTexts.TryAdd(id, new() { notifyId = id, title = titles, content = contents }))
                    throw new FormatException("There is one of this name already.");
            });
        }
        CLog.Log($"【推送】在线文案/状态{text} / {isDelayedOn}");
    }

    /// <param name="args">[bool]: whether the player has turned away.</param>
    public void OnGamePause(object[] args)
    {
        if (args is [true, ..])
        {
            SaveNotify();
            return;
        }
        CLog.Log("【推送】清理");
        ClearNotify();
    }

    /// <summary>A notification that makes no sense is told in the log, and the others stay.</summary>
    private static void Keep(string name, Action add)
    {
        try
        {
            add();
        }
        catch (FormatException error)
        {
            CLog.Warning($"The notification \"{name}\" is left out. {error.Message}");
        }
    }
}
