namespace Velk.Sdk;

/// <summary>Keeps the saves on this machine and on the server alike; there is no server yet.</summary>
public sealed class GameDataVersionMgr
{
    private static readonly PerGame<GameDataVersionMgr> instance = new(static () => new());

    public static GameDataVersionMgr Instance => instance.Value;

    /// <summary>Notes that the data of a model changed here.</summary>
    public void AddGameVer(string key) { }

    public void RequestPlayerData(string[] keys) { }

    /// <summary>The server took data of ours.</summary>
    /// <param name="versions">Its new versions, by data key.</param>
    public void ReceiveUploadResult(Dictionary<string, int> versions) { }

    /// <param name="versions">By data key.</param>
    public void ReceiveServerVersions(Dictionary<string, int> versions) { }

    public void ReceivePlayerData(List<GameDataRecord> records) { }
}
