namespace NewVelk;

/// <summary>Brings the lists of a save up to the present tables. Nothing that the player reached is lost, whichever is longer.</summary>
internal static class LevelRecords
{
    /// <summary>So many records at least follow the current normal level: behind the last table level they are random ones.</summary>
    public const int LookAhead = 20;

    /// <summary>No player gets further.</summary>
    public const int MostLevels = 99_000;

    public static void Complete(PlayerData data)
    {
        ConfigMgr tables = ConfigMgr.Instance;
        data.curLevel = Math.Clamp(data.curLevel, 1, MostLevels);
        Grow(data.levelDataList, ConstData.NormalLevelStartNum, tables.dicStageMap.Values.Select(static row => row.Id));
        while (data.levelDataList.Count < data.curLevel + LookAhead) AddRandomLevel(data);

        if (data.EBDataList.Count == 0) (data.curEBLevel, data.LastEBLevel) = (1, 0);
        Grow(data.EBDataList, ConstData.EBLevelStartNum, tables.dicEBMap.Values.Select(static row => row.Id));
        data.curEBLevel = Math.Clamp(data.curEBLevel, 1, data.EBDataList.Count + 1);

        data.EightBallLevelDataList.RemoveAll(static record => record == null);
        if (data.EightBallLevelDataList.Count == 0) data.curEightBallLevel = 0;
        AddOpponents(data.EightBallLevelDataList, tables.dicEightBallLevel);
    }

    public static void AddRandomLevel(PlayerData data) =>
        data.levelDataList.Add(new() { ID = ConstData.NormalLevelStartNum + 1 + data.levelDataList.Count });

    /// <summary>Adds new levels. The first of them is open when the player has passed all there were.</summary>
    private static void Grow<T>(List<T> records, int startNum, IEnumerable<int> ids) where T : LevelRecord, new()
    {
        for (int i = 0; i < records.Count; i++) records[i] ??= new() { ID = startNum + 1 + i, State = LevelState.Playing };
        bool isAllPassed = records.Count == 0 || records[^1].State == LevelState.Passed;
        int next = startNum + 1 + records.Count;
        foreach (int id in ids.Where(id => id >= next))
            records.Add(new() { ID = id, State = isAllPassed && id == next ? LevelState.Playing : LevelState.Lock });
    }

    /// <summary>Adds new opponents. The first of each group is open, and whoever a defeated one unlocks.</summary>
    private static void AddOpponents(List<EightBallLevelData> records, Dictionary<object, EightBallLevelConfig> rows)
    {
        HashSet<int> known = [.. records.Select(static record => record.ID)];
        IEnumerable<EightBallLevelData> defeated = records.Where(static record => record.State == LevelState.Passed);
        HashSet<int> open = [.. defeated.Select(record => rows.GetValueOrDefault(record.ID)?.UnlockLevel ?? 0)];
        foreach (int id in rows.Values.Select(static row => row.Id).Where(id => !known.Contains(id)))
            records.Add(new() { ID = id, State = id % 1000 == 1 || open.Contains(id) ? LevelState.Playing : LevelState.Lock });
    }
}
