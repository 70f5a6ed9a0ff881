using GameFramework;

namespace NewVelk;

// Random levels go on where the levels of the tables end. There are always two of them: the one to play, and the next one,
// which the player sees before he begins it.
public sealed partial class SceneControl
{
    private const int RandomShots = 9;
    private const int MostBallNumber = 15;

    private static readonly string[] RandomTables =
        [.. Enumerable.Range(1, 11).Select(static number => $"{SceneConfig.TablePrefix}{number:00}")];

    /// <summary>Where balls may lie on each table.</summary>
    private readonly Dictionary<string, Vector3[]> tableBallPositions = [];

    private SceneConfig? tempConfig;
    private SceneConfig? nextTempConfig;

    /// <summary>Reads where balls may lie on the tables, and draws the first random levels.</summary>
    public void InitTableBallsPos(object[]? args)
    {
        foreach (BallTableConfig table in ConfigMgr.Instance.dicBallTable.Values)
            if (!tableBallPositions.ContainsKey(table.id)) tableBallPositions[table.id] = LayoutText.Positions(table.BallsPos);
        RefreshTempConfig(args);
    }

    /// <summary>Makes the next random level the one to play, and draws another.</summary>
    public void RefreshTempConfig(object[]? args)
    {
        tempConfig = nextTempConfig ?? CreateConfig();
        nextTempConfig = CreateConfig();
    }

    /// <summary>Draws a random level.</summary>
    public SceneConfig CreateConfig()
    {
        string[] tables = [.. RandomTables.Where(name => tableBallPositions.GetValueOrDefault(name) is { Length: >= 2 })];
        if (tables.Length == 0)
        {
            CLog.Error("No table has places for the balls of a random level.");
            return new();
        }
        string table = RandomHelper.Random(tables);
        Vector3[] places = GetArray(RandomHelper.Random(ConfigMgr.Instance.globalDataConfig.RandomLevel) + 1, table);
        return new()
        {
            TableName = table,
            StartHitNum = RandomShots,
            BallNames = GetBallNames(places.Length - 1),
            BallVec = places,
            AimAtBallPos = LayoutText.Write(places[1]),
            PropRate = [50, 50, 0, 0],
            LevelType = 1,
        };
    }

    /// <summary>So many different places on a table in random order, or all that it has.</summary>
    public Vector3[] GetArray(int count, string tableName)
    {
        Vector3[] places = tableBallPositions[tableName];
        if (count > places.Length) CLog.Warning($"{tableName} has {places.Length} places for {count} balls.");
        return [.. RandomHelper.Randoms(Math.Min(count, places.Length), 0, places.Length)!.Select(at => places[at])];
    }

    /// <summary>The cue ball and so many others; numbers may come twice.</summary>
    public string GetBallNames(int count) =>
        LayoutText.Join(Enumerable.Range(0, count).Select(static _ => $"{RandomHelper.Random(1, MostBallNumber)}").Prepend("0"));

    private SceneConfig RandomLevel(int id, bool useNext)
    {
        if (tempConfig == null) InitTableBallsPos(null);
        if (useNext) return nextTempConfig!;
        tempConfig!.Id = id;
        return tempConfig;
    }
}
