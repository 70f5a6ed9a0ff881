using System.Text;
using Engine.Assets;
using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Sdk;

/// <summary>Where a mini-game finds its servers.</summary>
public sealed class DomainTests : SdkTest
{
    private const string Table = """
        {"group":"A","publish":{"keyword":"club","name":"The Club","domain":"privacy.example"},
         "game":[{"game_key":"Velk","domains":[{"biz":"default","domain":"play.example","port":443,"protocol":"https"},{"biz":"rank","domain":"rank.example"}]},
                 {"game_key":"Velk","domains":[{"biz":"chat","domain":"chat.example"}]}],
         "sdk":{"adscfg":{"biz":"adscfg","domain":"ads.example"}},"cdn":{"new":{"cdn_key":"new","domain":"files.example"}}}
        """;

    [Theory]
    [InlineData("Velk", "", "play.example")]
    [InlineData("Velk", "rank", "rank.example")]
    [InlineData("Velk", "chat", "chat.example")]
    [InlineData("Velk", "Rank", "")]
    [InlineData("velk", "rank", "")]
    public void A_game_finds_its_services_in_the_table(string game, string service, string domain)
    {
        Load(Table);
        Assert.Equal(domain, Tools.GetGameBizDomainStatic_Override(game, DType.RD, service));
        Assert.Equal(domain == "", Log[^1].EndsWith("业务的游戏域名"));
    }

    [Fact]
    public void Shared_services_and_the_publisher_have_addresses_too()
    {
        Load(Table);
        Assert.Equal(["ads.example", ""], DomainIsolationMgr.GetSDKDomain(JqmSDKBiz.adscfg, JqmSDKBiz.rn)!);
        Assert.EndsWith("未找到[rn]公共SDK对应域名", Log[^1]);
        Assert.Equal("privacy.example", DomainIsolationMgr.GetPubliish());
    }

    [Theory]
    [InlineData(null)]
    [InlineData("no JSON")]
    [InlineData("""{"game":3}""")]
    public void A_damaged_table_leaves_the_former_one(string? damaged)
    {
        Load(damaged);
        Assert.Contains(Log, static line => line.Contains("域名文件加载异常:"));
        Assert.Equal(("", null, null), (DomainIsolationMgr.GetGameDonmain("Velk", ""), DomainIsolationMgr.GetSDKDomain("adscfg"), DomainIsolationMgr.GetPubliish()));
        Load(Table);
        Load(damaged ?? "");
        Assert.Equal("play.example", DomainIsolationMgr.GetGameDonmain("Velk", ""));
    }

    [Fact]
    public void On_a_phone_nothing_is_loaded()
    {
        Game.Assets.AddResource("Domain", new TextAsset(Encoding.UTF8.GetBytes(Table)));
        DomainIsolationMgr.LoadDomainCongfig();
        Assert.Equal((false, null, null), (DomainIsolationMgr.IsUse, DomainIsolationMgr.GetSDKDomain("adscfg"), DomainIsolationMgr.GetPubliish()));
    }

    private void Load(string? table)
    {
        AppSetting.EPlatformType = EReleasePlatform.RPWebGL_DY;
        if (table != null) Game.Assets.AddResource("Domain", new TextAsset(Encoding.UTF8.GetBytes(table)));
        DomainIsolationMgr.LoadDomainCongfig();
    }
}
