using GameFramework;

namespace Velk.Tests.Framework;

public sealed class LogTests : GameTest
{
    private const string Time = "[09:05:07:042-]";

    [Fact]
    public void Every_kind_of_line_has_its_form()
    {
        CLog.Log("a", null, 7);
        CLog.Log();
        CLog.Log(LogTAG.UI | LogTAG.Lang, "b");
        CLog.NetLog("c");
        CLog.LogByColor(new Color(2, 0.5f, 0, 0), "d");
        CLog.LogByColor(LogTAG.Ads, "", "e");
        CLog.LogProcedure("f", "g");
        CLog.Sys("h");
        CLog.Warning("i");
        CLog.Error("j", 1.5);
        Assert.Equal(
        [
            Time + "<color=#F1EB0C>[GameTAG1:] </color>a, null, 7",
            Time + "<color=#F1EB0C>[GameTAG1:] </color>",
            Time + "<color=#F1EB0C>[Lang, UI:] </color>b",
            Time + "<color=#D95BA5>[NetWork:]c</color>",
            Time + "<color=#FF8000>[GameTAG1:]d</color>",
            Time + "<color=#F1EB0C>[Ads:] </color>e",
            "<color=#4688BC>[Fsm:]f, g</color>",
            "<color=#FF8000>[SYS:]h</color>",
            Time + "i",
            Time + "j, 1.5",
        ], Log);
    }

    [Fact]
    public void The_game_s_own_thread_adds_its_frame()
    {
        for (int i = 0; i < 10; i++) Game.Step();
        GameFrameWorkMono.Init();
        Log.Clear();
        CLog.ReportLog("x");
        var other = new Thread(() => CLog.ReportLog("y"));
        other.Start();
        other.Join();
        Assert.Equal(["[09:05:07:042-10]<color=#00FF00>[Report:]x</color>", Time + "<color=#00FF00>[Report:]y</color>"], Log);
    }

    [Fact]
    public void Switch_and_channels_silence_lines_but_never_errors()
    {
        CLog.Log(LogTAG.AssetBundlesDetailed, "no");
        CLog.ActiveLogTag(LogTAG.NetWork);
        CLog.UILog("no");
        CLog.NetLog("net");
        CLog.LogProcedure("flow");
        CLog.SetIsShowLog(false);
        CLog.NetLog("no");
        CLog.Warning("no");
        CLog.LogProcedure("no");
        CLog.Error("error");
        Assert.Equal([$"{Time}<color=#D95BA5>[NetWork:]net</color>", "<color=#4688BC>[Fsm:]flow</color>", "关闭日志", Time + "error"], Log);
        Assert.Equal(0, Allocated(static () => CLog.NetLog("nothing", "to", "write")));
    }
}
