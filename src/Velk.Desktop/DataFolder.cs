namespace Velk.Desktop;

/// <summary>Where saves and settings lie. One game at a time has it: two would undo each other's progress.</summary>
internal sealed class DataFolder : IDisposable
{
    private const string MarkName = "in-use";

    private readonly FileStream? mark;

    public DataFolder(string path)
    {
        Path = path;
        string file = System.IO.Path.Combine(path, MarkName);
        try
        {
            Directory.CreateDirectory(path);
            mark = new(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None); // the system lets go of it after a crash
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsTaken = error is IOException && File.Exists(file); // else nothing can be written here, and the game says so when it saves
        }
    }

    /// <summary>The one that the environment names; null when it names none.</summary>
    public static string? Named => Environment.GetEnvironmentVariable("VELK_DATA") is { Length: > 0 } named ? named : null;

    public static string Usual =>
        System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Velk");

    public string Path { get; }

    /// <summary>Whether another game plays there.</summary>
    public bool IsTaken { get; }

    public void Dispose() => mark?.Dispose();
}
