namespace GameFramework;

/// <summary>Reads single records of tables for tools.</summary>
public static class ParseAndReadHelper
{
    /// <inheritdoc cref="ConfigRead.readConfigVByEngineJson"/>
    public static T? ReadV<T>() where T : BaseConfig => ConfigRead.readConfigVByEngineJson<T>();

    /// <summary>There is no place of its own to read from.</summary>
    public static T? readConfigSelfV<T>() where T : BaseConfig
    {
        CLog.Error("配置文件不存在" + typeof(T).Name);
        return null;
    }
}
