using GameFramework;

namespace NewVelk;

/// <summary>The game's own lines in the log, with a word in front by which they can be found.</summary>
public static class KLog
{
    private const string Game = "ruvo| ";
    private const string Net = "http| ";

    /// <summary>A first value for those who have none.</summary>
    public const string tag = "";

    public static void Log(params ReadOnlySpan<object?> values)
    {
        if (CLog.IsOn(LogTAG.GameTAG1)) CLog.Log(Game + ObjectsToString(values));
    }

    /// <summary>What concerns accounts and the server.</summary>
    public static void NetLog(params ReadOnlySpan<object?> values)
    {
        if (CLog.IsOn(LogTAG.GameTAG1)) CLog.Log(Net + ObjectsToString(values));
    }

    public static void Warning(params ReadOnlySpan<object?> values) => CLog.Warning(Game + ObjectsToString(values));

    public static void Error(params ReadOnlySpan<object?> values) => CLog.Error(ObjectsToString(values));

    /// <inheritdoc cref="CLog.ObjectsToString"/>
    public static string ObjectsToString(ReadOnlySpan<object?> values, string? prefix = null) => CLog.ObjectsToString(values, prefix);
}
