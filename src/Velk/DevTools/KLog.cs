using GameFramework;

namespace NewVelk;

/// <summary>The game's own lines in the log.</summary>
public static class KLog
{
    public static void Log(params object?[] values) =>
        CLog.Log("ruvo| " + string.Join(", ", values.Select(static value => value ?? "null")));
}
