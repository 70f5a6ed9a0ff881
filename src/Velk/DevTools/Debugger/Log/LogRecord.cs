namespace NewVelk;

/// <summary>How the log viewer counts, colours and hides lines.</summary>
public enum LogGroup { Info, Warning, Error }

/// <summary>How the game stood when lines were taken up.</summary>
/// <param name="Time">Real seconds since the start.</param>
/// <param name="Memory">In MB.</param>
internal sealed record LogSample(float Time, string Scene, float Memory, float Fps);

/// <summary>A line of the log as the viewer keeps it.</summary>
internal sealed class LogRecord(LogLine line, LogSample sample)
{
    private const int MostInRow = 300, MostInDetail = 5000;

    private static readonly string[] Colors = ["#FBF4E4", "#FFCF4D", "#FF8A80"];

    public LogLine Line => line;

    public LogSample Sample => sample;

    /// <summary>How often it came, for the first of equal ones.</summary>
    public int Count { get; set; } = 1;

    public LogGroup Group => IsError(line.Kind) ? LogGroup.Error : line.Kind == LogKind.Warning ? LogGroup.Warning : LogGroup.Info;

    /// <summary>The beginning of its first line.</summary>
    public string Row => field ??= Paint(Group, Start(line.Text, MostInRow).Split('\n')[0]);

    /// <summary>All of it, as far as anybody would read it on the screen.</summary>
    public string Detail => $"{Paint(Group, Start(line.Text, MostInDetail))}\n\n{Start(line.Trace, MostInDetail)}";

    public static bool IsError(LogKind kind) => kind is LogKind.Error or LogKind.Assert or LogKind.Exception;

    public static string Paint(LogGroup group, string text) => $"<color={Colors[(int)group]}>{text}</color>";

    private static string Start(string text, int length) => text.Length <= length ? text : text[..length] + "…";
}
