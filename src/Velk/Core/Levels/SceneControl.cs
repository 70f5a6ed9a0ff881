using GameFramework;

namespace NewVelk;

/// <summary>
/// Knows all levels and which one is selected, brings the player to their tables and back to the menus, and holds what the
/// parts of a table in play share.
/// </summary>
public sealed partial class SceneControl : ControlBase<SceneControl>
{
    private const int Selected = -1;

    private readonly MsgListeners listeners = [];
    private Dictionary<int, SceneConfig> sceneDic = [];
    private Dictionary<int, SceneConfig> ebSceneDic = [];
    private int curSelectID;

    public override void OnInit()
    {
        CLog.LogByColor(LogTAG.GameTAG1, "0000FF", ProcessControl.I.GetChannel() + "包");
        sceneDic = ConfigMgr.Instance.dicStageMap.Values.ToDictionary(static row => row.Id, static row => new SceneConfig(row));
        ebSceneDic = ConfigMgr.Instance.dicEBMap.Values.ToDictionary(static row => row.Id, static row => new SceneConfig(row));
        listeners.Add(GlobalEventType.LoadLevelRes, InitTableBallsPos);
        listeners.Add(GlobalEventType.RandomLevel, RefreshTempConfig);
        listeners.Add(GlobalEventType.LoadOver, OnTableBuilt);
    }

    public override void OnDispose()
    {
        listeners.Remove();
        base.OnDispose();
    }

    /// <summary>Says which kind of play begins.</summary>
    public void SetGameMode(GameMode mode)
    {
        if (mode == ConstData.GameMode) return;
        Velk.Sdk.ReportManager reports = Velk.Sdk.ReportManager.Instance;
        if (mode == GameMode.Normal) reports.StartGameModel(MineGameModel.LevelModel);
        else reports.StartGameModel(mode == GameMode.EightBall ? "eightball_LevelModel" : "swallow_LevelModel");
        KLog.Log("SetMode " + mode);
        ConstData.GameMode = mode;
    }

    public GameMode GetGameMode() => ConstData.GameMode;

    /// <summary>The normal levels by their ids.</summary>
    public Dictionary<int, SceneConfig> GetSceneDic() => sceneDic;

    /// <summary>The eat-ball levels by their ids.</summary>
    public Dictionary<int, SceneConfig> GetEBSceneDic() => ebSceneDic;

    /// <summary>The id of the last normal level; all above it are random.</summary>
    public int GetSceneCount() => ConstData.NormalLevelStartNum + sceneDic.Count;

    /// <summary>Puts other normal levels in the place of the present ones.</summary>
    /// <exception cref="FormatException">One of them cannot be played; the present ones stay.</exception>
    public void OnlineConfigInit(IReadOnlyList<SceneConfig> levels)
    {
        LevelListCheck.Require(levels);
        sceneDic = levels.ToDictionary(static level => level.Id);
    }

    public void SetCurSelectID(int id) => curSelectID = id;

    /// <summary>The selected normal level; without one the player's current level.</summary>
    public int GetSelectID()
    {
        PlayerControl player = PlayerControl.I;
        bool isNormal = curSelectID is not 0 and < ConstData.EBLevelStartNum;
        return Math.Min(isNormal ? curSelectID : player.GetCurLevelID(), player.GetLastLevelID());
    }

    /// <summary>The selected eat-ball level; without one the player's current one.</summary>
    public int GetSelectEBID()
    {
        PlayerControl player = PlayerControl.I;
        bool isEatBall = curSelectID >= ConstData.EBLevelStartNum;
        return Math.Min(isEatBall ? curSelectID : ConstData.EBLevelStartNum + player.GetCurEBLevel(), player.GetLastEBID());
    }

    /// <summary>The number of the selected level.</summary>
    public int GetCurLevel() =>
        curSelectID - (ConstData.GameMode == GameMode.Normal ? ConstData.NormalLevelStartNum : ConstData.EBLevelStartNum);

    public string LevelName(int id) => id <= ConstData.NormalLevelStartNum ? "0" : GameModule.Lang.Get("Level_" + id);

    /// <summary>The <see cref="SceneConfig.LevelType"/> of the selected normal level.</summary>
    public int LevelType() => GetSceneConfig(GetSelectID()).LevelType;

    public LevelFuncType GetCurFuncType() => sceneDic.GetValueOrDefault(curSelectID)?.UnlockInfo ?? LevelFuncType.Normal;

    public bool IsTargetModel() => sceneDic.GetValueOrDefault(curSelectID)?.PlayFunc is >= 3001 and <= 3999;

    public bool IsBlackHole() => sceneDic.GetValueOrDefault(curSelectID)?.PlayFunc is >= 4001 and <= 4999;

    /// <summary>The layout of a normal level.</summary>
    /// <param name="id">-1 for the selected one.</param>
    /// <param name="allowSnapshot">Whether a level that was left in the middle comes as it was left.</param>
    /// <param name="useNext">For a random level: whether it is the next one, which nobody has played yet.</param>
    public SceneConfig GetSceneConfig(int id, bool allowSnapshot = false, bool useNext = false)
    {
        if (id == Selected) id = curSelectID;
        if (allowSnapshot && LeftInTheMiddle(id) is { } left) return left;
        return sceneDic.GetValueOrDefault(id) ?? RandomLevel(id, useNext);
    }

    /// <summary>The layout of an eat-ball level, as it was left if that was in the middle. Ids beyond the last one give that one.</summary>
    public SceneConfig GetEBSceneConfig(int id)
    {
        int last = ConstData.EBLevelStartNum + ebSceneDic.Count;
        return LeftInTheMiddle(id) ?? ebSceneDic.GetValueOrDefault(id) ?? ebSceneDic.GetValueOrDefault(last) ?? new();
    }

    private static SceneConfig? LeftInTheMiddle(int id)
    {
        CurLevelConfig snapshot = LevelConfigControl.I.GetLevelConfig();
        return snapshot.CanResume(id, ConstData.GameMode) ? snapshot.sceneConfig : null;
    }
}
