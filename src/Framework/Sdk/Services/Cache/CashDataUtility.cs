using System.Text.Json;
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// The few facts that the services keep between two runs, in two small files. Whoever changes one saves it.
/// </summary>
public static class CashDataUtility
{
    private static readonly PerGame<Store> store = new(static () => new());

    public static CashData SDKCashData => store.Value.Game;

    public static GlobalCashData SDKGlobalCashData => store.Value.Global;

    /// <summary>Whether both files have been read; what is saved before overwrites them.</summary>
    public static bool IsLoaded => store.Value.IsLoaded;

    private static string GameFile => $"{GamePath.Instance.UserDataPath}{AppSetting.MineGameName}CashData.txt";

    private static string GlobalFile => GamePath.Instance.UserDataPath + "GlobalCashData.txt";

    /// <summary>Reads both files; where there is none that can be read, everything stays as it is.</summary>
    public static void LoadCashData()
    {
        Store now = store.Value;
        now.Game = Read(GameFile, now.Game, "CashData数据异常：", "读取SDK数据:");
        now.Global = Read(GlobalFile, now.Global, "GlobalCashData数据异常：", "读取SDK全局数据:");
        if (string.IsNullOrEmpty(now.Global.dev_id))
            now.Global.dev_id = $"{Guid.NewGuid():N}{TimeHelper.ToTimestampLong(Host.Clock.Local)}";
        now.IsLoaded = true;
    }

    public static void SaveCashData() => Save(GameFile, SDKCashData, "缓存SDK数据:");

    public static void SaveGlobalCashData() => Save(GlobalFile, SDKGlobalCashData, "缓存SDK全局数据:");

    private static T Read<T>(string file, T present, string failure, string line) where T : new()
    {
        if (!FileManager.Instance.IsFileExists(file)) return present;
        string text = "";
        try
        {
            text = FileManager.Instance.ReadFileText(file, true);
            present = RecordJson.Read<T>(text) ?? new();
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            CLog.SDKLog(failure + text);
        }
        CLog.SDKLog(line + text);
        return present;
    }

    private static void Save<T>(string file, T data, string line)
    {
        string text = RecordJson.Write(data);
        CLog.SDKLog(line + text);
        FileManager.Instance.SaveFile(file, text, true);
    }

    private sealed class Store
    {
        public CashData Game = new();
        public GlobalCashData Global = new();
        public bool IsLoaded;
    }
}
