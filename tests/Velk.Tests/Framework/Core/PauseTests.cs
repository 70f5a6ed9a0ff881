using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Framework;

public sealed class PauseTests : GameTest
{
    private readonly List<string> heard = [];

    public PauseTests()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.GameFocus, args => heard.Add($"focus {args[0]}"));
        MsgDispatcher.AddEventListener(GlobalEventType.NewGamePause, args => heard.Add($"pause {args[0]} {args[1]}"));
    }

    /// <summary>What is heard of a row of events: f and F for lost and regained focus, p and P for the window, g and G for the game.</summary>
    [Theory]
    [InlineData("fpPF", "focus False, pause True AppFocus, pause False AppPause, focus True")]
    [InlineData("gfFpP", "pause True ActiveTriggerPause, focus False, focus True")]
    [InlineData("gfFG", "pause True ActiveTriggerPause, focus False, focus True, pause False ActiveTriggerPause")]
    [InlineData("fGF", "focus False, pause True AppFocus, pause False AppFocus, focus True")]
    [InlineData("G", "")]
    public void Only_the_strongest_source_ends_a_pause(string events, string expected)
    {
        GameFrameWorkMono.Init();
        foreach (char one in events) Happen(one);
        Assert.Equal(expected, string.Join(", ", heard));
    }

    [Fact]
    public void The_log_tells_who_ended_the_pause()
    {
        GameFrameWorkMono.Init();
        foreach (char one in "pPpG") Happen(one);
        Assert.Single(Log, line => line.EndsWith("GamePause：游戏继续  来源[AppPause]"));
        Assert.Single(Log, line => line.EndsWith("GamePause：被更高优先级来源解除暂停  来源[ActiveTriggerPause]  当前状态来源[AppPause]"));
    }

    [Fact]
    public void Nothing_counts_before_the_start()
    {
        _ = GameFrameWorkMono.Instance;
        foreach (char one in "fpg") Happen(one);
        Assert.Empty(heard);
        Assert.False(GameFrameEntry.IsPauseGame);
    }

    [Fact]
    public void Test_addresses_come_from_an_enciphered_table()
    {
        AppSetting.DomainTableAddress = Path.Combine(Game.DataFolder, "domains");
        Load("""{"Datas":[{"GN":"velk","BN":"log","TD":"a","RD":"b"},{"GN":"velk","BN":"log","TD":"c"}]}""");
        Assert.Equal(["c", "", "", ""], [Domain(DType.TD, "log"), Domain(DType.RTD, "log"), Domain(DType.RD, "log"), Domain(DType.TD, "mail")]);
        Load("{");
        Assert.Equal("c", Domain(DType.TD, "log"));
        Assert.Single(Log, line => line.StartsWith("加载域名错误:"));

        static string Domain(DType kind, string name) => GameFrameWorkMono.GetDomainValue("velk", kind, name);

        void Load(string table)
        {
            LocalFileCipher.SaveFileByEncrypt(AppSetting.DomainTableAddress, table, true);
            GameFrameWorkMono.ReadDomainConfig();
            for (int i = 0; i < 5; i++) Game.Step();
        }
    }

    private void Happen(char one)
    {
        switch (one)
        {
            case 'f' or 'F': Game.SetFocus(one == 'F'); break;
            case 'p' or 'P': Game.SetPaused(one == 'p'); break;
            default: GameFrameEntry.PauseGame(one == 'g', setTimeScale: false); break;
        }
    }
}
