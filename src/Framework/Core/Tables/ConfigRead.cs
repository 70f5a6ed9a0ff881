using System.Text;
using System.Text.Json;
using Engine.Assets;

namespace GameFramework;

/// <summary>
/// Reads configuration tables. Each is a text named after the class of its rows, as JSON: an object whose member "Datas"
/// holds the rows, or the rows alone. What stands before the first bracket is skipped. A table that is missing or damaged
/// gives an error in the log and no rows.
/// </summary>
public static class ConfigRead
{
    private static readonly PerGame<State> state = new(static () => new());

    private static State Now => state.Value;

    /// <summary>Whether <see cref="ReadConfigList"/> expects the rows within an object.</summary>
    public static ref bool IsUserJsonUtility => ref Now.IsUserJsonUtility;

    /// <summary>The bundle with all tables; to be set before the first one is read.</summary>
    public static ref ResourcesInfo? configRes => ref Now.ConfigRes;

    /// <summary>Adds the rows of a table, by their keys, to those given. Of two rows with one key the first counts.</summary>
    public static Dictionary<object, T> readConfigByEngineJson<T>(Dictionary<object, T>? rows = null) where T : BaseConfig =>
        Counted(() => Add(rows ?? [], Parse<UnSerialization<T>>(typeof(T).Name, '{')?.Datas));

    /// <summary>As <see cref="readConfigByEngineJson"/>, for the rows alone.</summary>
    public static Dictionary<object, T> readConfig<T>(Dictionary<object, T> rows) where T : BaseConfig =>
        Counted(() => Add(rows, Parse<List<T>>(typeof(T).Name, '[')));

    /// <summary>Puts the rows of a table in the place of those given.</summary>
    public static void ReloadConfig<T>(Dictionary<object, T> rows) where T : BaseConfig
    {
        rows.Clear();
        Add(rows, Parse<List<T>>(typeof(T).Name, '['));
    }

    /// <summary>The rows alone as a list; null when there is no such table.</summary>
    public static List<T>? readConfig<T>() where T : BaseConfig => Parse<List<T>>(typeof(T).Name, '[');

    /// <summary>The first row; null when there is none.</summary>
    public static T? readConfigV<T>() where T : BaseConfig => readConfig<T>()?.FirstOrDefault();

    /// <summary>The one record of a table that is no list.</summary>
    public static T? readConfigVByEngineJson<T>() where T : BaseConfig => Parse<T>(typeof(T).Name, '{');

    /// <summary>The rows of a table by its name; null, and no word about it, when there is none.</summary>
    public static List<T>? ReadConfigList<T>(string assetName) where T : BaseConfig
    {
        if (AssetRoad.FindTable(assetName) == null) return null;
        return IsUserJsonUtility ? Parse<UnSerialization<T>>(assetName, '{')?.Datas : Parse<List<T>>(assetName, '[');
    }

    /// <summary>
    /// The records of a table that end with "^" each, by the text between their first ":" and the "," behind it; null when
    /// there is no such table.
    /// </summary>
    public static Dictionary<string, string>? readConfigB<T>() where T : BaseConfig => Counted(() =>
    {
        string name = typeof(T).Name;
        if (RequireText(name) is not { } text) return null;
        var records = new Dictionary<string, string>();
        foreach (string record in Encoding.UTF8.GetString(text.Bytes).Split('^')[..^1])
        {
            if (record == "") continue;
            int start = record.IndexOf(':') + 1, end = record.IndexOf(',');
            string key = start > 0 && end > start ? record[start..end].Trim('"') : "";
            if (key == "") CLog.Error($"配置文件{name} 中数据[{record}]不合法");
            else records.Add(key, record);
        }
        return records;
    });

    /// <summary>Ends when every read that began has ended.</summary>
    public static async Task waitLoadComplate()
    {
        do await Wait.Frame;
        while (Now.Started != Now.Finished);
    }

    private static TResult Counted<TResult>(Func<TResult> read)
    {
        Now.Started++;
        try
        {
            return read();
        }
        finally
        {
            Now.Finished++;
        }
    }

    private static Dictionary<object, T> Add<T>(Dictionary<object, T> rows, List<T>? added) where T : BaseConfig
    {
        foreach (T row in added ?? [])
            if (!rows.TryAdd(row.UniqueID, row)) CLog.Error($"表[{typeof(T).Name}]中有相同键({row.UniqueID})");
        return rows;
    }

    private static T? Parse<T>(string name, char bracket)
    {
        if (RequireText(name) is not { } text) return default;
        int start = text.Bytes.AsSpan().IndexOf((byte)bracket);
        try
        {
            return RecordJson.Read<T>(text.Bytes.AsSpan(Math.Max(0, start)));
        }
        catch (JsonException error)
        {
            CLog.Error($"配置文件{name}损坏: {error.Message}");
            return default;
        }
    }

    private static TextAsset? RequireText(string name)
    {
        if (!AssetRoad.HasTables) CLog.Error("ResourcesInfo为NULL");
        TextAsset? text = AssetRoad.FindTable(name);
        if (text == null) CLog.Error("配置文件不存在" + name);
        return text;
    }

    private sealed class State
    {
        public bool IsUserJsonUtility;
        public ResourcesInfo? ConfigRes;
        public int Started, Finished;
    }
}
