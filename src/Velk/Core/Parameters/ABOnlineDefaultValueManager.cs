namespace PvnModuleABOnline;

/// <summary>Defaults of online parameters that differ by channel, language and country.</summary>
public sealed class ABOnlineDefaultValueManager
{
    private readonly Dictionary<string, ABOnlineData> dataByName = [];

    public ABOnlineDefaultValueManager(int channelId, int localStatic, int localeLanguage, IEnumerable<ABOnlineCfg?> configs)
    {
        (m_channelId, m_localStatic, m_localeLanguage) = (channelId, localStatic, localeLanguage);
        foreach (ABOnlineCfg? row in configs)
        {
            if (row == null) continue;
            if (!dataByName.TryGetValue(row.Name, out ABOnlineData? data)) dataByName[row.Name] = data = new(this, row.Name);
            data.AddConfig(row);
        }
    }

    public int m_channelId { get; }

    public int m_localStatic { get; }

    public int m_localeLanguage { get; }

    public string? GetValue(string key, string? fallback) => GetValue(key, out string? value) && value is { Length: > 0 } ? value : fallback;

    /// <returns>Whether there is a default.</returns>
    public bool GetValue(string key, out string? value)
    {
        value = dataByName.GetValueOrDefault(key)?.GetValue(m_channelId);
        return value != null;
    }
}
