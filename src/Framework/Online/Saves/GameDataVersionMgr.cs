using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Keeps the saves of an account on this machine and on the server alike: of each the copy that changed more often counts. A
/// login has them compared and exchanged; from then on the server gets each save as it is made.
/// </summary>
public sealed class GameDataVersionMgr
{
    private static readonly PerGame<GameDataVersionMgr> instance = new(static () => new());
    private static readonly PerGame<bool> usesOldUpload = new(static () => true);

    private readonly SaveVersions versions = new();
    private List<string> downloads = [], uploads = [];
    private PlayingAccount? newcomer;
    private string? heirOf;
    private bool isSyncing;
    private int request;

    public static GameDataVersionMgr Instance => instance.Value;

    /// <summary>Whether a login sends what the models hold, and not what their files do.</summary>
    public static ref bool IsUseOldDataUpload => ref usesOldUpload.Value;

    /// <summary>Whether the login cannot go on: the server's data are damaged, or the disk refuses to keep something.</summary>
    public bool HasFailed { get; private set; }

    private static DataManagerPool Models => DataManagerPool.Instance;

    /// <summary>
    /// Lets an account play here, with the newest of its saves; "GF_LoginSynDataOver" tells when they are there. Until the
    /// server has told its versions, nothing changes.
    /// </summary>
    /// <param name="heir">Whose progress on this machine the account takes over if it has none anywhere; null for nobody's.</param>
    public void UserLogin(PlayingAccount account, bool isNewDevice, bool isNewPlayer, string? heir)
    {
        CloseSynData();
        (newcomer, heirOf, HasFailed) = (account, heir, false);
        GameDataSyncReporter.ReportLoginStartSynData(account.UserId, isNewDevice, isNewPlayer);
        if (isNewDevice) GameDataSyncReporter.ReportLoginFocusUpdate();
        CLog.GameModelLog($"GameData:开始数据同步：Uid={account.UserId} IsNewPlayer={isNewPlayer} IsFocusUpdate={isNewDevice}");
        request = HttpManager.Instance.RequestAllDataVersions();
    }

    /// <summary>Gives the exchange up. What the server still answers finds nobody.</summary>
    public void CloseSynData()
    {
        WebRequestManager.Instance.RemoveWebRequest(request);
        (newcomer, isSyncing, downloads, uploads) = (null, false, [], []);
    }

    /// <summary>Ends the exchange if nothing is missing but the server's word that it took ours; the next login sends those again.</summary>
    /// <returns>False when data of the server are missing.</returns>
    public bool Settle()
    {
        if (!isSyncing || downloads.Count > 0) return false;
        FinishSync();
        return true;
    }

    /// <summary>Notes that the data of a model changed here.</summary>
    public void AddGameVer(string key)
    {
        if (string.IsNullOrEmpty(key))
        {
            CLog.Error("GameData:AddGameVer时，DataKey为空");
            return;
        }
        versions[key]++;
        versions.Save();
    }

    /// <summary>Notes that the data of a model are lost here, so that the server's come back.</summary>
    public void Forget(string key)
    {
        versions[key] = SaveVersions.Never;
        versions.Save();
    }

    /// <summary>Asks the server for data of models, which take them over.</summary>
    public void RequestPlayerData(string[] keys) => request = HttpManager.Instance.RequestPlayerData(keys);

    /// <param name="theirs">By data key.</param>
    public void ReceiveServerVersions(Dictionary<string, int> theirs)
    {
        PlayingAccount? account = newcomer;
        newcomer = null;
        MsgDispatcher.SendMessage(GlobalEventType.ReceiveGameDataVer, theirs);
        if (account == null) return;
        HasFailed = !Enter(account, isEmpty: theirs.Count == 0);
        if (HasFailed) return;
        Dictionary<string, int> ours = versions.Of(Models.Synced.Select(static model => model.DataKey));
        (isSyncing, downloads, uploads) = (true, Newer(theirs, ours), Newer(ours, theirs));
        CheckSyncDone();
        if (downloads.Count > 0)
        {
            GameDataSyncReporter.ReportLoginSynDataNeedUpdateData(downloads);
            RequestPlayerData([.. downloads]);
        }
        if (uploads.Count > 0)
        {
            GameDataSyncReporter.ReportLoginSynDataNeedUploadData(uploads);
            Upload([.. uploads]);
        }
    }

    public void ReceivePlayerData(List<GameDataRecord> records)
    {
        foreach (GameDataRecord record in records)
        {
            if (!Models.ReceiveServerData(record.dataKey, record.JsonData))
            {
                HasFailed = true;
                return;
            }
            downloads.Remove(record.dataKey);
            if (record.versionNumber != SaveVersions.Never) versions[record.dataKey] = record.versionNumber;
            else CLog.Warning($"GameData:数据[{record.dataKey}]版本号异常[{record.versionNumber}]");
        }
        if (isSyncing) CheckSyncDone();
        else versions.Save();
    }

    /// <summary>
    /// The server took data of ours. Its version becomes ours unless a newer save waits to be sent, or the disk refused this
    /// one.
    /// </summary>
    /// <param name="theirs">Its new versions, by data key.</param>
    public void ReceiveUploadResult(Dictionary<string, int> theirs)
    {
        foreach ((string key, int version) in theirs)
        {
            uploads.Remove(key);
            bool isQueued = HttpManager.Instance.LoginTransmitter?.IsQueued(key) == true;
            if (!isQueued && !Array.Exists(Models.Synced, model => model.DataKey == key && model.IsFileOutdated)) versions[key] = version;
        }
        if (isSyncing) CheckSyncDone();
        else versions.Save();
    }

    /// <summary>The keys whose version is higher than the other one's, or only known here.</summary>
    internal static List<string> Newer(Dictionary<string, int> versions, Dictionary<string, int> others) =>
        [.. versions.Where(pair => !others.TryGetValue(pair.Key, out int other) || other < pair.Value).Select(static pair => pair.Key)];

    /// <param name="isEmpty">Whether the server has nothing of the account.</param>
    /// <returns>False when the disk refuses what this takes; the account may play by then.</returns>
    private bool Enter(PlayingAccount account, bool isEmpty)
    {
        string last = GlobalData.LoginUserID;
        if (account.UserId != last)
        {
            GameDataSyncReporter.ReportLoginSynDataChangeUser(last);
            if (!Models.SaveModels()) return false;
        }
        account.Play();
        if (!isEmpty || !SaveVersions.AreNoneOf(account.UserId)) heirOf = null;
        return heirOf == null || TakeOver(GamePath.Instance.FolderOf(heirOf));
    }

    private bool TakeOver(string folder)
    {
        GameDataSyncReporter.ReportLoginFocusUpload();
        foreach (DataManagerBase model in Models.Synced)
        {
            string text = LocalFileCipher.ReadGameData($"{folder}{model.DataKey}.txt");
            if (!model.CanRead(text)) continue;
            if (!model.TakeOver(text)) return false;
            versions[model.DataKey] = SaveVersions.Never + 1;
        }
        return true;
    }

    private static void Upload(string[] keys)
    {
        if (IsUseOldDataUpload)
        {
            Models.UploadDataByKeys(keys);
            return;
        }
        foreach (DataManagerBase model in Models.Synced.Where(model => keys.Contains(model.DataKey)))
            HttpManager.Instance.RequestUploadQueue(model.DataKey, model.ReadLocalData());
    }

    private void CheckSyncDone()
    {
        if (downloads.Count == 0 && uploads.Count == 0) FinishSync();
    }

    private void FinishSync()
    {
        if (heirOf == "") GlobalData.IsSynLocalData = 1;
        (isSyncing, uploads) = (false, []);
        versions.Save();
        GameDataSyncReporter.ReportLoginSynDataActionSucess();
        CLog.GameModelLog("Login:同步数据完成");
        MsgDispatcher.SendMessage(GlobalEventType.LoginSynDataOver);
    }
}
