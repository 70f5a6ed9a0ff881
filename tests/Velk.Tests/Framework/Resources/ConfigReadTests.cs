using GameFramework;

namespace Velk.Tests.Framework;

public sealed class ConfigReadTests : ContentTest
{
    public ConfigReadTests()
    {
        Content.Add("data/config", bundle =>
        {
            bundle.Add("Cue", "json", """table {"Datas":[{"id":1,"Name":"oak"},{"id":2,"Name":"ash","Marks":[1,2]},{"id":1,"Name":"twin"}]}""");
            bundle.Add("Cup", "json", """rows: [{"key":"gold","Wins":3},{"key":"tin"}]""");
            bundle.AddText("Damaged", """{"Datas":[{"id":""");
            bundle.AddText("Note", """{"id":"a","text":"x"}^^{"id":,"text":"no"}^{"id":"b","text":"y"}^rest""");
            bundle.AddText("Empty", "[]");
            bundle.AddText("Rules", """{"Shots":5}""");
        });
        Begin();
        Resources.LoadAsset("data/config", info => ConfigRead.configRes = info);
        Play(5);
    }

    [Fact]
    public void Rows_stand_under_their_keys_and_the_first_of_a_key_counts()
    {
        var rows = ConfigRead.readConfigByEngineJson<Cue>();
        Assert.Equal([(1, "oak", 0), (2, "ash", 2)], rows.Values.Select(cue => (cue.id, cue.Name, cue.Marks.Length)));
        Assert.Same(rows[2], rows.Values.Last());
        Assert.EndsWith("表[Cue]中有相同键(1)", Assert.Single(Log));
        var cups = new Dictionary<object, Cup>();
        ConfigRead.readConfig(cups);
        Assert.Equal(3, cups["gold"].Wins);
        cups["old"] = new();
        ConfigRead.ReloadConfig(cups);
        Assert.Equal(2, cups.Count);
    }

    [Fact]
    public void A_table_can_be_a_list_a_record_or_texts()
    {
        Assert.Equal("gold", ConfigRead.readConfigV<Cup>()?.key);
        Assert.Null(ConfigRead.readConfigV<Empty>());
        Assert.Equal(5, ConfigRead.readConfigVByEngineJson<Rules>()?.Shots);
        Assert.Equal(2, ConfigRead.ReadConfigList<Cup>("Cup")?.Count);
        ConfigRead.IsUserJsonUtility = true;
        Assert.Equal(3, ConfigRead.ReadConfigList<Cue>("Cue")?.Count);
        Assert.Null(ConfigRead.ReadConfigList<Cue>("Other"));
        Assert.Empty(Log);
        Dictionary<string, string> notes = ConfigRead.readConfigB<Note>()!;
        Assert.Equal(("a b", """{"id":"b","text":"y"}"""), (string.Join(' ', notes.Keys), notes["b"]));
        Assert.EndsWith("""配置文件Note 中数据[{"id":,"text":"no"}]不合法""", Assert.Single(Log));
    }

    [Fact]
    public void A_missing_or_damaged_table_has_no_rows_and_nobody_waits_for_it()
    {
        Assert.Empty(ConfigRead.readConfigByEngineJson<Damaged>());
        Assert.Empty(ConfigRead.readConfigByEngineJson<Missing>());
        Assert.Null(ConfigRead.readConfigB<Missing>());
        ConfigRead.configRes = null;
        Assert.Null(ConfigRead.readConfigVByEngineJson<Cue>());
        Assert.Equal(["配置文件Damaged损坏", "配置文件不存在Missing", "配置文件不存在Missing", "ResourcesInfo为NULL", "配置文件不存在Cue"], Log.Select(line => line.Split(']')[1].Split(':')[0]));
        Await(async () =>
        {
            await ConfigRead.waitLoadComplate();
            return true;
        });
    }

    public class Cue : BaseConfig
    {
        public int id;
        public string Name = "";
        public int[] Marks = [];
        public override object UniqueID => id;
    }

    public sealed class Damaged : Cue;

    public sealed class Missing : Cue;

    public sealed class Empty : Cue;

    public sealed class Note : Cue;

    public sealed class Cup : BaseConfig
    {
        public string key = "";
        public int Wins;
        public override object UniqueID => key;
    }

    public sealed class Rules : BaseConfig
    {
        public int Shots;
    }
}
