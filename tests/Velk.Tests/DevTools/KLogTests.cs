using GameFramework;
using NewVelk;

namespace Velk.Tests.DevTools;

public sealed class KLogTests : GameTest
{
    [Fact]
    public void The_games_lines_carry_their_word_and_follow_the_logs_switches()
    {
        KLog.Log();
        KLog.Log(KLog.tag, null, 7);
        KLog.NetLog("a", "b");
        KLog.Warning("w");
        KLog.Error("e");
        Assert.Equal(["ruvo| ", "ruvo| , null, 7", "http| a, b", "ruvo| w", "e"], Log.Select(static line => line[(line.LastIndexOfAny(['>', ']']) + 1)..].TrimStart(' ')));
        Log.Clear();
        CLog.ActiveLogTag(~LogTAG.GameTAG1);
        KLog.Log("silent");
        KLog.NetLog("silent");
        KLog.Warning("w");
        CLog.SetIsShowLog(false);
        KLog.Warning("silent");
        KLog.Error("e");
        Assert.Equal(3, Log.Count);
    }
}
