using System.Text.Json;
using Engine.Assets;
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Tells a mini-game where its servers are, from a table that ships with it; everywhere else the device knows. The platform's
/// build loads the table as it starts.
/// </summary>
public static class DomainIsolationMgr
{
    private static readonly PerGame<State> state = new(static () => new());

    /// <summary>Whether addresses are looked up here.</summary>
    public static bool IsUse => state.Value.IsUse;

    private static GameDonmainInfo? Table => state.Value.Table;

    /// <summary>Loads the table; one that cannot be read leaves the former one.</summary>
    public static void LoadDomainCongfig()
    {
        state.Value.IsUse = AppSetting.IsJqmNativeMode;
        if (!IsUse) return;
        CLog.SDKLog("加载域名隔离文件");
        if (Host.Assets.Resource<TextAsset>(DomainDefine.DomainFileName) is not { } file)
        {
            CLog.Error($"域名文件加载异常:there is no resource {DomainDefine.DomainFileName}");
            return;
        }
        CLog.SDKLog("完成加载域名隔离文件：" + file.Text);
        try
        {
            state.Value.Table = RecordJson.Read<GameDonmainInfo>(file.Text);
            state.Value.Table?.Log(1);
        }
        catch (JsonException error)
        {
            CLog.Error("域名文件加载异常:" + error.Message);
        }
    }

    /// <summary>The address of a game's service; empty when the table has none.</summary>
    /// <param name="bizKey">Empty for the usual one.</param>
    public static string GetGameDonmain(string gameKey, string? bizKey)
    {
        if (string.IsNullOrEmpty(bizKey)) bizKey = DomainDefine.DefaultBiz;
        if (Table == null)
        {
            CLog.Error("获取域名失败：域名信为空");
            return "";
        }
        GameDonmainInfo.Game.Domains? found = Table.game.Where(one => one.game_key == gameKey)
            .SelectMany(static one => one.domains).FirstOrDefault(one => one.biz == bizKey);
        if (found == null) CLog.Error($"未找到[{gameKey}]游戏对应[{bizKey}]业务的游戏域名");
        return found?.domain ?? "";
    }

    /// <summary>The addresses of shared services, in their order; empty texts for those that the table lacks.</summary>
    /// <returns>Null when addresses are not looked up here.</returns>
    public static string[]? GetSDKDomain(params string[] names) =>
        CanAnswer("获取SDK公共域名失败：域名信为空") ? [.. names.Select(SharedDomain)] : null;

    /// <inheritdoc cref="GetSDKDomain(string[])"/>
    public static string[]? GetSDKDomain(params JqmSDKBiz[] services) => GetSDKDomain([.. services.Select(static one => $"{one}")]);

    /// <summary>Where the publisher's word on privacy stands.</summary>
    /// <inheritdoc cref="GetSDKDomain(string[])"/>
    public static string? GetPubliish()
    {
        if (!CanAnswer("获取主体隐私域名失败：域名信为空")) return null;
        GameDonmainInfo.Publish publisher = Table!.publish;
        CLog.SDKLog($"获取[{publisher.keyword}]主体隐私域名[{publisher.domain}]");
        return publisher.domain;
    }

    private static bool CanAnswer(string withoutTable)
    {
        if (!IsUse) CLog.SDKLog("当前渠道不支持框架控制域名隔离");
        else if (Table == null) CLog.Error(withoutTable);
        return IsUse && Table != null;
    }

    private static string SharedDomain(string name)
    {
        if (Table!.sdk.TryGetValue(name, out GameDonmainInfo.SdkDomain? found)) return found.domain ?? "";
        CLog.Error($"未找到[{name}]公共SDK对应域名");
        return "";
    }

    private sealed class State
    {
        public bool IsUse;
        public GameDonmainInfo? Table;
    }
}
