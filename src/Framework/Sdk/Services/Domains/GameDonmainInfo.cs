using GameFramework;

namespace Velk.Sdk;

/// <summary>Where the servers are that a mini-game may reach; a file that ships with it.</summary>
public sealed class GameDonmainInfo
{
    public string? group;
    public Publish publish = new();
    public List<Game> game = [];
    public Dictionary<string, SdkDomain> sdk = [];
    public Dictionary<string, CDNDomain> cdn = [];

    /// <param name="level">Below 1 the shared services and the storage are told as well.</param>
    public void Log(int level)
    {
        CLog.SDKLog("==========================当前游戏的域名信息=================================");
        CLog.SDKLog("当前域名组：" + group);
        CLog.SDKLog($"隐私协议信息: 主体key[{publish.keyword}] 主体名称[{publish.name}] 域名[{publish.domain}]");
        foreach (Game one in game)
        {
            CLog.SDKLog($"游戏[{one.game_key}]使用到如下[{one.domains.Count}]个域名:");
            foreach (Game.Domains at in one.domains)
                CLog.SDKLog($"游戏名称[{one.game_key}] 业务名称[{at.biz}] 域名[{at.domain}] 端口[{at.port}] 协议类型[{at.protocol}]");
        }
        if (level < 1) LogShared();
        CLog.SDKLog("=======================================================================");
    }

    private void LogShared()
    {
        CLog.SDKLog($"游戏使用到如下[{sdk.Count}]个公共SDK域名:");
        foreach (SdkDomain one in sdk.Values) CLog.SDKLog($"SDK业务名[{one.biz}] 域名[{one.domain}] 加速[{one.accelerate}]");
        CLog.SDKLog($"游戏使用到如下[{cdn.Count}]个云存储CDN:");
        foreach (CDNDomain one in cdn.Values) CLog.SDKLog($"CDNKey[{one.cdn_key}] 域名[{one.domain}]");
    }

    /// <summary>Who publishes the game, and where his word on privacy stands.</summary>
    public sealed class Publish
    {
        public string? keyword, name, domain;
    }

    public sealed class Game
    {
        public string? game_key;
        public List<Domains> domains = [];

        /// <summary>Where one service of the game is.</summary>
        public sealed class Domains
        {
            public string? biz, domain;
            public int port;
            public string? protocol;
        }
    }

    public sealed class SdkDomain
    {
        public string? biz, domain, accelerate, ip;
    }

    public sealed class CDNDomain
    {
        public string? cdn_key, domain;
    }
}
