using System.Globalization;
using GameFramework;
using Velk.Sdk;

namespace PvnModuleABOnline;

/// <summary>All defaults of one parameter. The one that fits the device most closely holds.</summary>
/// <param name="owner">Knows what the log tells of the device.</param>
public sealed class ABOnlineData(ABOnlineDefaultValueManager owner, string name)
{
    private const int AllChannels = -1;

    private readonly Dictionary<int, List<ABOnlineCfg>> configsByChannel = [];
    private ABOnlineCfg? lastConfig;

    public void AddConfig(ABOnlineCfg row)
    {
        lastConfig = row;
        if (row.Channel_id is not { Length: > 0 }) File(AllChannels, row);
        else
            foreach (string text in row.Channel_id)
                if (int.TryParse(text, CultureInfo.InvariantCulture, out int channel)) File(channel, row);
                else CLog.Warning($"The default {row.ID} of {name} names the channel '{text}', which is no number.");
    }

    /// <summary>The default in a channel, else that of all channels, else simply the last one.</summary>
    public string GetValue(int channel)
    {
        if (Find(channel) is { Length: > 0 } own) return own;
        if (Find(AllChannels) is { Length: > 0 } common) return common;
        CLog.Log($"【GameOnlineTool】缺失配置 Key:{name} channel:{channel} LocalStatic:{owner.m_localStatic} LocaleLanguage:{owner.m_localeLanguage}");
        return lastConfig?.Value ?? "";
    }

    private void File(int channel, ABOnlineCfg row)
    {
        if (!configsByChannel.TryGetValue(channel, out List<ABOnlineCfg>? rows)) configsByChannel[channel] = rows = [];
        rows.Add(row);
    }

    private string? Find(int channel) => configsByChannel.GetValueOrDefault(channel)?.OrderByDescending(MatchLevel).FirstOrDefault(IsForDevice)?.Value;

    /// <summary>A language says more than a country, both say most.</summary>
    private static int MatchLevel(ABOnlineCfg row) => (row.Language is { Length: > 0 } ? 2 : 0) + (row.Local_country is { Length: > 0 } ? 1 : 0);

    private static bool IsForDevice(ABOnlineCfg row) =>
        (row.Language is not { Length: > 0 } languages || languages.Contains(AppInfoManager.Instance.GetLocaleLanguageCode()))
        && (row.Local_country is not { Length: > 0 } countries || countries.Contains(AppInfoManager.Instance.GetDeviceLocalStatic()));
}
