using System.Text.Json;
using GameFramework;

namespace Velk.Sdk;

/// <summary>How often each save of the account that plays has changed. It follows the account, in a file beside the saves.</summary>
internal sealed class SaveVersions
{
    public const int Never = -1;

    private const string FileName = "GameDataVer";

    private Dictionary<string, int> versions = [];
    private string folder = "";
    private bool isChanged;

    private Dictionary<string, int> Present
    {
        get
        {
            if (folder == GamePath.Instance.MineGameDataPath) return versions;
            (folder, isChanged) = (GamePath.Instance.MineGameDataPath, false);
            return versions = Read(folder);
        }
    }

    public int this[string key]
    {
        get => Present.GetValueOrDefault(key, Never);
        set
        {
            isChanged |= this[key] != value;
            Present[key] = value;
        }
    }

    /// <summary>Whether nothing was ever saved on an account on this machine.</summary>
    public static bool AreNoneOf(string userId) => Read(GamePath.Instance.FolderOf(userId)).Values.All(static version => version == Never);

    /// <summary>The versions of exactly these data.</summary>
    public Dictionary<string, int> Of(IEnumerable<string> keys)
    {
        versions = keys.ToDictionary(static key => key, key => this[key]);
        isChanged = true;
        return versions;
    }

    public void Save()
    {
        if (!isChanged) return;
        GameDataVersionRecord[] records = [.. versions.Select(static pair => new GameDataVersionRecord { dataKey = pair.Key, versionNumber = pair.Value })];
        isChanged = !LocalFileCipher.SaveGameDataFile(FileName, RecordJson.Write(records), perUser: true);
    }

    private static Dictionary<string, int> Read(string folder)
    {
        string text = LocalFileCipher.ReadGameData($"{folder}{FileName}.txt");
        try
        {
            GameDataVersionRecord[] records = text == "" ? [] : RecordJson.Read<GameDataVersionRecord[]>(text) ?? [];
            return records.DistinctBy(static record => record.dataKey).ToDictionary(static record => record.dataKey, static record => record.versionNumber);
        }
        catch (JsonException damaged)
        {
            CLog.Error($"The versions of the account's saves cannot be read: {damaged.Message}");
            return [];
        }
    }
}
