using System.Text;
using Engine.Assets;

namespace GameFramework;

/// <summary>Reads and writes tables for tools, in a shape of their own: see <see cref="ConfigObjectBase{T}"/>.</summary>
public static class ParseAndReadHelper
{
    /// <summary>Adds the rows of a table, by their keys, to those given.</summary>
    public static void Read<T>(Dictionary<object, T> rows) where T : BaseConfig
    {
        if (ConfigRead.configRes?.LoadAsset<TextAsset>(typeof(T).Name) is not { } text) return;
        foreach (T row in RecordJson.Read<ConfigObjectBase<T>>(text.Text)!.dataList) rows.Add(row.UniqueID, row);
    }

    /// <inheritdoc cref="ConfigRead.readConfigVByEngineJson"/>
    public static T? ReadV<T>() where T : BaseConfig => ConfigRead.readConfigVByEngineJson<T>();

    /// <summary>Writes a table into the folder from which tables are packed.</summary>
    public static void TransformConfig<T>(Dictionary<object, T> rows) where T : BaseConfig =>
        Write<T>(new ConfigObjectBase<T> { dataList = [.. rows.Values.Distinct()] });

    /// <summary>Writes a table of one record.</summary>
    /// <inheritdoc cref="TransformConfig"/>
    public static void TransformConfigV<T>(T record) where T : BaseConfig => Write<T>(record);

    /// <summary>There is no place of its own to read from.</summary>
    public static void readConfigSelf<T>(Dictionary<object, T> rows) where T : BaseConfig =>
        CLog.Error("配置文件不存在" + typeof(T).Name);

    /// <inheritdoc cref="readConfigSelf"/>
    public static T? readConfigSelfV<T>() where T : BaseConfig
    {
        CLog.Error("配置文件不存在" + typeof(T).Name);
        return null;
    }

    private static void Write<T>(object content)
    {
        string path = $"{AppSetting.DataPath}GameRes/BundleRes/Data/Config/{typeof(T).Name}.bytes";
        WholeFile.Write(path, Encoding.UTF8.GetBytes(RecordJson.Write(content)));
    }
}
