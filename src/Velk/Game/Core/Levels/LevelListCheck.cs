/*
 * Rejects a level list by throwing a FormatException at the first level that breaks a rule.
 * Require checks the ids itself, and ProblemOf words any fault in the table, the balls or the aim.
 * A list that passes returns silently.
 */
namespace NewVelk;

/// <summary>Checks levels that come from outside.</summary>
internal static class LevelListCheck
{
    /// <exception cref="FormatException">The levels don't follow each other from the first one on, or one cannot be built.</exception>
    public static void Require(IReadOnlyList<SceneConfig> levels)
    {
        if (levels.Count == 0) throw new FormatException("The list has no levels.");
        // Ids still to be met. With a start number of 0 and three levels these are 1, 2 and 3, in
        // any order; 1, 2, 4 fails at the 4, and a second 2 fails because the first removed it.
        var missing = Enumerable.Range(ConstData.NormalLevelStartNum + 1, levels.Count).ToHashSet();
        foreach (SceneConfig level in levels)
        {
            string? problem = missing.Remove(level.Id) ? ProblemOf(level) : "is there twice, or others before it are missing";
            if (problem != null) throw new FormatException($"The level {level.Id} {problem}.");
        }
    }

    private static string? ProblemOf(SceneConfig level)
    {
        if (!ConfigMgr.Instance.dicBallTable.ContainsKey(level.TableName!)) return "has no table " + level.TableName;
        int balls = LayoutText.Split(level.BallNames).Length, places = LayoutText.Positions(level.BallPositions).Length;
        // Names and places are paired by index, so their counts must match; two is the cue ball
        // and one other.
        if (balls < 2 || balls != places) return $"has {balls} balls and {places} places for them";
        return LayoutText.Positions(level.AimAtBallPos).Length == 0 ? "has nothing to aim at" : null;
    }
}
