namespace GameFramework;

/// <summary>How an object of a pool stands.</summary>
/// <param name="SpawnCount">How many users have it now.</param>
public readonly record struct ObjectInfo(string Name, bool Locked, int Priority, DateTime LastUseTime, int SpawnCount)
{
    public bool IsInUse => SpawnCount > 0;
}
