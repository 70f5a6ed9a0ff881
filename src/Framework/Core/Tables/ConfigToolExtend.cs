using Engine.Assets;

namespace GameFramework;

/// <summary>Tables that came after the game was installed, and one whose rows are numbered, for tools.</summary>
public static class ConfigToolExtend
{
    public const string baseConfigName = "MonsterConfig";

    private static readonly PerGame<Dictionary<int, BaseConfig>> rows = new(static () => []);
    private static readonly PerGame<Dictionary<string, TextAsset>> texts = new(static () => new(StringComparer.OrdinalIgnoreCase));

    public static Dictionary<int, BaseConfig> dicBaseConfig => rows.Value;

    public static Dictionary<string, TextAsset> dlcTextAssets => texts.Value;

    /// <summary>Keeps a table under its name, in the place of an earlier one.</summary>
    public static void SetDLCdata(string name, TextAsset? text)
    {
        if (text == null) return;
        CLog.Warning("【DLC】 SetDLCdata " + name.ToLowerInvariant());
        dlcTextAssets[name] = text;
    }

    /// <summary>A table by its name, in capitals or not; null when there is none.</summary>
    public static TextAsset? GetDLCdata(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        TextAsset? text = dlcTextAssets.GetValueOrDefault(name);
        CLog.Warning($"【DLC】 GetDLCdata {name}  数据 {text != null}");
        return text;
    }

    /// <summary>A row of <see cref="baseConfigName"/>; null, with a warning, when there is none.</summary>
    /// <typeparam name="T">The class of its rows.</typeparam>
    public static BaseConfig? GetBaseConfig<T>(int id) where T : BaseConfig
    {
        if (dicBaseConfig.Count == 0)
        {
            if ((GetDLCdata(baseConfigName) ?? ConfigRead.configRes?.LoadAsset<TextAsset>(baseConfigName)) is not { } text)
            {
                CLog.Warning(baseConfigName + " 没有配置  ");
                return null;
            }
            var read = new Dictionary<int, T>();
            GetConfigByJson(read, text.Text);
            foreach ((int key, T row) in read) dicBaseConfig[key] = row;
        }
        if (dicBaseConfig.TryGetValue(id, out BaseConfig? found)) return found;
        CLog.Warning($"{baseConfigName} 没有配置 怪配置id {id}");
        return null;
    }

    /// <summary>Adds the rows of a list by their keys. Of two rows with one key the later counts.</summary>
    public static void GetConfigByJson<K, V>(Dictionary<K, V> rows, string? json) where K : notnull where V : BaseConfig
    {
        if (string.IsNullOrEmpty(json)) return;
        foreach (V row in RecordJson.Read<List<V>>(json[Math.Max(0, json.IndexOf('['))..]) ?? [])
        {
            var key = (K)row.UniqueID;
            if (rows.ContainsKey(key)) CLog.Warning($"key{key}相同 中有相同键({key})");
            rows[key] = row;
        }
    }
}
