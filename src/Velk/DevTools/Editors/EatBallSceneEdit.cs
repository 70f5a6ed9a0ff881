namespace NewVelk;

/// <summary>Lays out an eat-ball level, on the table that its loader has built.</summary>
public sealed class EatBallSceneEdit : LayoutEditor
{
    /// <summary>The level as its table has it, and not as the player may have left it.</summary>
    public static SceneConfig Level
    {
        get
        {
            Dictionary<int, SceneConfig> levels = SceneControl.I.GetEBSceneDic();
            return levels.GetValueOrDefault(ConstData.EBLevelStartNum + IfEdit.LevelID)
                ?? throw new InvalidOperationException($"There is no eat-ball level {IfEdit.LevelID}; they go from 1 to {levels.Count}.");
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        (CurTablePos, Title) = (Need<EBLoad>().CurTablePos, $"{Level.Id}");
        TableParts.Need("Line").Object.Active = false; // nobody aims
    }
}
