using System.Diagnostics;

namespace Engine;

public enum LogKind { Error, Assert, Warning, Info, Exception }

/// <param name="Trace">Where it was written, for errors and exceptions; else empty.</param>
public readonly record struct LogLine(LogKind Kind, string Text, string Trace);

/// <summary>The log of the game that runs on this thread; any thread may write. Without a game, lines go to the console.</summary>
public static class Log
{
    public static void Info(string text) => Write(new(LogKind.Info, text, ""));

    public static void Warning(string text) => Write(new(LogKind.Warning, text, ""));

    public static void Error(string text) => Write(new(LogKind.Error, text, new StackTrace(1, true).ToString()));

    public static void Exception(Exception error) =>
        Write(new(LogKind.Exception, $"{error.GetType().Name}: {error.Message}", error.ToString()));

    public static void Write(LogLine line)
    {
        if (GameHost.CurrentOrNull is { } game) game.Write(line);
        else Console.Error.WriteLine(line.Text);
    }
}
