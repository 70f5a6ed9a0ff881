using Velk.Sdk;

namespace GameFramework;

/// <summary>
/// A save-data model: holds what the game must remember between runs, and turns it into text when it is to be saved. The
/// text goes into a file of the model's own and, while the player uses a server account, to the server.
/// </summary>
public abstract class DataManagerBase
{
    /// <summary>Whether saving writes the file.</summary>
    public bool IsSaveLocal = true;

    /// <summary>Whether the data are kept for each account and go to the server.</summary>
    public bool AutoSyn = true;

    /// <summary>The digest of the text that the file holds, as far as it is known.</summary>
    public string LastDataMD5 = "";

    /// <summary>Names the model's file and its data on the server.</summary>
    public virtual string DataKey => GetType().Name;

    private bool GoesToServer => AutoSyn && AppUserManager.IsUseServer;

    /// <summary>Sets the data up, as a rule by <see cref="UpdataData"/>.</summary>
    public abstract void OnInit();

    /// <summary>Hands the data as text to <see cref="SaveLocalData"/>.</summary>
    public abstract void OnSave();

    /// <summary>Drops the data.</summary>
    public abstract void OnRelease();

    /// <summary>Saves the text unless it is the one saved last.</summary>
    public virtual void SaveLocalData(string json)
    {
        if (DataManagerPool.IsCleared) return;
        bool isCompared = AppUserManager.Instance.LoginProcedure is { IsLogining: false };
        string hash = isCompared ? MD5Utils.MD5(json) : "";
        if (isCompared && hash == LastDataMD5)
        {
            CLog.Log($"[{DataKey}]数据没有发生变化，不存储");
            return;
        }
        bool isSaved = !IsSaveLocal || WriteLocalFile(json);
        if (isSaved) LastDataMD5 = hash;
        if (!GoesToServer) return;
        if (IsSaveLocal && isSaved) GameDataVersionMgr.Instance.AddGameVer(DataKey);
        HttpManager.Instance.RequestUploadQueue(DataKey, json);
    }

    /// <summary>The text of the model's file; empty when there is none.</summary>
    public virtual string ReadLocalData() => LocalFileCipher.ReadGameDataFile(DataKey, AutoSyn);

    /// <summary>Reads the data anew, from the server or from the file.</summary>
    public virtual void UpdataData(bool fromServer)
    {
        if (fromServer && GoesToServer)
        {
            GameDataVersionMgr.Instance.RequestPlayerData([DataKey]);
            return;
        }
        LastDataMD5 = "";
        UpdateDataCallBack(ReadLocalData());
    }

    /// <summary>Whether a text holds such data. One that does not must never replace them.</summary>
    public virtual bool CanRead(string json) => !string.IsNullOrWhiteSpace(json);

    /// <summary>Takes the data over from a text, which may be empty.</summary>
    public virtual void UpdateDataCallBack(string json) { }

    public virtual void SynServerTime(long serverTime) { }

    public void SetServerTime(long serverTime) => SynServerTime(serverTime);

    /// <summary>Sends the present data to the server, whether or not they changed, and leaves the file as it is.</summary>
    internal void Upload()
    {
        (IsSaveLocal, LastDataMD5) = (false, "");
        try
        {
            OnSave();
        }
        finally
        {
            (IsSaveLocal, LastDataMD5) = (true, "");
        }
    }

    /// <summary>Writes the model's file, but not for an account that only tries the game.</summary>
    /// <returns>False when the disk refused it.</returns>
    public bool WriteLocalFile(string json)
    {
        LastDataMD5 = "";
        return ILoginProcedure.accountType < AccountType.None || LocalFileCipher.SaveGameDataFile(DataKey, json, AutoSyn);
    }
}
