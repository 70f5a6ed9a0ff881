using Engine;

namespace Velk.Desktop;

/// <summary>Writes a game's log to the console, errors apart from the rest.</summary>
internal sealed class ConsoleLog
{
    public ConsoleLog(GameHost game) => game.Logged += Write;

    public bool HasErrors { get; private set; }

    private void Write(LogLine line)
    {
        if (line.Kind is LogKind.Info or LogKind.Warning)
        {
            Console.WriteLine(line.Text);
            return;
        }
        HasErrors = true;
        Console.Error.WriteLine($"{line.Kind}: {line.Text}\n{line.Trace}");
    }
}
