using Engine.Assets;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game;

/// <summary>The tables, and the tools around them.</summary>
public sealed class ConfigTests : GameTest
{
    [Fact]
    public void Opponents_answer_by_their_ids_and_groups()
    {
        ConfigMgr tables = ConfigMgr.Instance;
        tables.dicEightBallLevel[1001] = new() { Id = 1001, LevelType = 1, CueArray = "1002", FoeName = "Ada" };
        tables.dicEightBallLevel[1002] = new() { Id = 1002, LevelType = 2, CueArray = "1002;1003" };
        Assert.Equal((null, "Ada"), (tables.GetEightBallLevelConfigCueArray(1001), tables.GetEightBallLevelConfigFoeName(1001)));
        Assert.Equal(["1002", "1003"], tables.GetEightBallLevelConfigCueArray(1002)!);
        Assert.False(tables.HasEightBallLevelConfig(7));
        Assert.Equal((1, 1), (tables.GetEightBallLevelConfigAILevel(7), tables.GetEightBallLevelConfigUnlockLevel(7)));
        Assert.Equal(("", null), (tables.GetEightBallLevelConfigFoeInfo(7), tables.GetEightBallLevelConfigCueArray(7)));
        Assert.Same(tables.GetEightBallLevelList(7), tables.GetEightBallLevelList(7));
    }

    [Fact]
    public void Missing_and_damaged_tables_are_told_and_leave_the_game_its_defaults()
    {
        var writer = new BundleWriter();
        writer.Add("EightBallLevelConfig", "json", """x{"Datas":[{"Id":1001,"AILevel":3},{"Id":1001,"AILevel":4},{"Id":2001}]}""");
        writer.Add("VideoBtnConfig", "json", """{"Datas":[{"id":4,"showType":2,"AudioId":1001,"ReportLable":"prop"}]}""");
        writer.Add("StageMapConfig", "json", """{"Datas":[{"Id":10""");
        ConfigMgr tables = ConfigMgr.Instance;
        tables.SetConfigABRes(new("data/config", Game.Assets.Open(writer.ToArray(), "tables")));
        tables.Initialize();
        tables.Initialize();
        Assert.Equal(3, tables.GetEightBallLevelConfigAILevel(1001));
        Assert.Equal((1, 1), (tables.GetEightBallLevelList(1).Count, tables.GetEightBallLevelList(2).Count));
        Assert.Equal((0, 30), (tables.dicStageMap.Count, tables.globalDataConfig.EightballTime));
        Assert.Contains(Log, line => line.Contains("表[EightBallLevelConfig]中有相同键(1001)"));
        Assert.Single(Log, line => line.Contains("配置文件StageMapConfig损坏"));
        Assert.Single(Log, line => line.Contains("配置文件不存在CueConfig"));
    }

    [Fact]
    public void Later_tables_come_first()
    {
        ConfigToolExtend.SetDLCdata("MonsterConfig", new(""" [{"id":1,"Quality":2},{"id":1,"Quality":3}]"""u8.ToArray()));
        Assert.Equal(3, ((CueConfig)ConfigToolExtend.GetBaseConfig<CueConfig>(1)!).Quality);
        Assert.Null(ConfigToolExtend.GetBaseConfig<CueConfig>(2));
        Assert.NotNull(ConfigToolExtend.GetDLCdata("monsterCONFIG"));
        Assert.Contains(Log, line => line.Contains("MonsterConfig 没有配置 怪配置id 2"));
    }
}
