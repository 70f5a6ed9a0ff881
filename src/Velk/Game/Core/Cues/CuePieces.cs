using GameFramework;

namespace NewVelk;

/// <summary>The pieces of cues that box levels give.</summary>
internal static class CuePieces
{
    /// <summary>All pieces of the levels that the player passed, by the ids of the cues.</summary>
    public static Dictionary<int, int> Earned()
    {
        PlayerControl player = PlayerControl.I;
        var tally = new Dictionary<int, int>();
        foreach (SceneConfig level in SceneControl.I.GetSceneDic().Values.Concat(SceneControl.I.GetEBSceneDic().Values))
            if (level.IsBoxLevel && player.HadPassLevel(level.Id)) Add(tally, level.CueArray);
        foreach (EightBallLevelConfig row in ConfigMgr.Instance.dicEightBallLevel.Values)
            if (row.LevelType == 2 && GameModule.Data.GetEightBallLevelState(row.Id) == LevelState.Passed) Add(tally, row.CueArray);
        return tally;
    }

    /// <summary>Adds a reward, such as "1003*2;1005": two pieces of the one cue and one of the other.</summary>
    public static void Add(Dictionary<int, int> tally, string? reward)
    {
        foreach (string entry in (reward ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = entry.Split('*');
            int count = 1;
            if (int.TryParse(parts[0], out int id) && (parts.Length < 2 || int.TryParse(parts[1], out count)))
                tally[id] = tally.GetValueOrDefault(id) + count;
            else CLog.Error($"'{entry}' names no pieces of a cue.");
        }
    }
}
