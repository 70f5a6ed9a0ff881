using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.Monkeys;

/// <summary>What a player has earned so far. No new start of the game may take any of it away.</summary>
internal sealed class Belongings
{
    private readonly string owner = GlobalData.LoginUserID;
    private readonly Dictionary<string, int> counts = [];

    public Belongings()
    {
        PlayerData progress = GameModule.Data.GetData();
        counts["level"] = progress.curLevel;
        counts["eat-ball level"] = progress.curEBLevel;
        foreach (LevelData level in progress.levelDataList) counts[$"stars of {level.ID}"] = level.State == LevelState.Passed ? 1 + (int)level.starRating : 0;
        foreach (EightBallLevelData opponent in progress.EightBallLevelDataList) counts[$"opponent {opponent.ID}"] = (int)opponent.State;
        foreach (int cue in ConfigMgr.Instance.dicCue.Keys) counts[$"cue {cue}"] = CueControl.I.IfUnlockCue(cue) ? int.MaxValue : CueControl.I.GetCuePiece(cue);
        counts["shares"] = DataManagerPool.Instance.GetModel<SharePanelManager>()!.GetNowProgress();
        counts["long aim lines"] = PersonalInfoControl.I.prop_forecastLineCount;
        counts["matches"] = PersonalInfoControl.I.eightBall_totalCount;
    }

    /// <summary>What the same player has no more; empty when all is there, or he is somebody else.</summary>
    public string MissingIn(Belongings later) => owner != later.owner ? "" : string.Join(", ",
        from had in counts
        let has = later.counts.GetValueOrDefault(had.Key)
        where has < had.Value
        select $"{had.Key} was {had.Value}, is {has}");
}
