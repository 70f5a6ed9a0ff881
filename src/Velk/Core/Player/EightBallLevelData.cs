namespace NewVelk;

/// <summary>An opponent.</summary>
public sealed class EightBallLevelData : LevelRecord;
