using GameFramework;

namespace NewVelk;

/// <summary>Pieces of one cue, as they lie in a box.</summary>
internal readonly record struct CuePieces(int Cue, int Count)
{
    /// <summary>What the player gets for sharing the game; nothing when that is switched off.</summary>
    public static CuePieces ForSharing()
    {
        var reward = new CuePieces(OnlineConfigControl.I.GetShareRewordCueID(), OnlineConfigControl.I.GetGameObjectNum());
        return reward.Count > 0 && ConfigMgr.Instance.dicCue.ContainsKey(reward.Cue) ? reward : default;
    }

    /// <summary>What all box levels that the player has passed gave together, by the ids of the cues.</summary>
    public static Dictionary<int, int> Earned()
    {
        PlayerControl player = PlayerControl.I;
        var tally = new Dictionary<int, int>();
        foreach (SceneConfig level in SceneControl.I.GetSceneDic().Values.Concat(SceneControl.I.GetEBSceneDic().Values))
            if (level.IsBoxLevel && player.HadPassLevel(level.Id)) Add(tally, Read(level.CueArray));
        foreach (EightBallLevelConfig row in ConfigMgr.Instance.dicEightBallLevel.Values)
            if (row.LevelType == 2 && GameModule.Data.GetEightBallLevelState(row.Id) == LevelState.Passed) Add(tally, Read(row.CueArray));
        return tally;
    }

    /// <summary>Reads a reward, such as "1003*2;1005": two pieces of the one cue and one of the other. What makes no sense is left out.</summary>
    public static List<CuePieces> Read(string? reward)
    {
        var boxes = new List<CuePieces>();
        foreach (string entry in (reward ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = entry.Split('*');
            int count = 1;
            bool isRead = int.TryParse(parts[0], out int cue) && (parts.Length < 2 || int.TryParse(parts[1], out count));
            if (isRead && count > 0 && ConfigMgr.Instance.dicCue.ContainsKey(cue)) boxes.Add(new(cue, count));
            else CLog.Error($"'{entry}' names no pieces of a cue.");
        }
        return boxes;
    }

    private static void Add(Dictionary<int, int> tally, IEnumerable<CuePieces> boxes)
    {
        foreach ((int cue, int count) in boxes) tally[cue] = tally.GetValueOrDefault(cue) + count;
    }
}
