using System.Text;
using Velk.Sdk;

namespace GameFramework;

/// <summary>
/// The one way to local files. Whatever is written replaces the old file whole. All text is UTF-8, without a mark at its
/// beginning when written. What is missing is read as nothing.
/// </summary>
public sealed partial class FileManager
{
    public const string SAVE_PATH = "savePath.txt";

    private const float SecondsBetweenToasts = 3;

    private static readonly PerGame<FileManager> instance = new(static () => new());

    private double nextToastTime;

    public static FileManager Instance => instance.Value;

    public static FileManager GetInstance => Instance;

    internal Disk Disk { get; set; } = new();

    public bool IsFileExists(string path) => File.Exists(path);

    public bool IsDirectoryExists(string path) => Directory.Exists(path);

    /// <summary>The file's length in bytes; 0 when it is missing.</summary>
    public long GetFileSize(string path) => File.Exists(path) ? new FileInfo(path).Length : 0;

    /// <summary>The whole text; empty when the file is missing.</summary>
    public string ReadFileText(string path, bool utf8) => File.Exists(path) ? Decode(WholeFile.Read(path)) : "";

    public byte[]? ReadFileBytes(string path) => File.Exists(path) ? WholeFile.Read(path) : null;

    public string[]? ReadAllLines(string path) => File.Exists(path) ? File.ReadAllLines(path) : null;

    /// <inheritdoc cref="SaveFileBytes"/>
    public bool SaveFile(string path, string text, bool utf8) => SaveFileBytes(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes a file and makes its folder.</summary>
    /// <returns>Whether it is on the disk now; if not, the player has been told.</returns>
    public bool SaveFileBytes(string path, byte[] bytes) => Write(path, bytes, null);

    public void SaveFileByCode(string path, string text, Encoding encoding)
    {
        CheckFileSavePath(path, true);
        Disk.Write(path, [.. encoding.GetPreamble(), .. encoding.GetBytes(text)], null);
    }

    /// <summary>Adds a line to the end of a file.</summary>
    public void SaveLine(string path, string text)
    {
        CheckFileSavePath(path, true);
        File.AppendAllText(path, text + "\n");
    }

    public void SaveAllLines(string path, IEnumerable<string> lines)
    {
        CheckFileSavePath(path, true);
        Disk.Write(path, Encoding.UTF8.GetBytes(string.Concat(lines.Select(static line => line + "\n"))), null);
    }

    /// <summary>Makes the folder of a file.</summary>
    /// <param name="deleteFile">Whether a file that stands where the folder belongs makes room for it.</param>
    public void CheckFileSavePath(string path, bool deleteFile)
    {
        int end = path.LastIndexOf(path.Contains('/') ? '/' : '\\');
        if (end <= 0) return;
        string folder = path[..end];
        if (deleteFile) DelFile(folder);
        CheckDirection(folder);
    }

    public void CheckDirection(string folder) => Directory.CreateDirectory(folder);

    /// <param name="previous">Where the old state goes; null drops it.</param>
    internal bool Write(string path, byte[] content, string? previous)
    {
        try
        {
            CheckFileSavePath(path, false);
            Disk.Write(path, content, previous);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Error($"{path} could not be saved: {error.Message}");
            ShowErrorToast("GF.SaveDataError");
            return false;
        }
    }

    /// <summary>Tells the player about files, but not all the time.</summary>
    internal void ShowErrorToast(string key)
    {
        double now = Host.Clock.Now;
        if (now <= nextToastTime) return;
        nextToastTime = now + SecondsBetweenToasts;
        SDKToolManager.Instance.ShowToast(GameFrameWorkLang.Get(key));
    }

    private static string Decode(byte[] text)
    {
        using var reader = new StreamReader(new MemoryStream(text)); // passes over a mark at the beginning
        return reader.ReadToEnd();
    }
}
