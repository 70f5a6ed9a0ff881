namespace NewVelk;

/// <summary>An eat-ball level.</summary>
public sealed class EBData : LevelRecord;
