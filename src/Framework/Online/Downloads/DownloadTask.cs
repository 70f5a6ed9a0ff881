namespace Velk.Sdk;

/// <param name="flushSize">So many bytes gather before they are written.</param>
public sealed class DownloadTask(int serialId, string downloadPath, string address, int priority, float timeout, int flushSize, object? userData)
    : TransferTask(serialId, address, priority, timeout, userData, null)
{
    /// <summary>The file that holds the download once it is whole.</summary>
    public string DownloadPath { get; } = downloadPath;

    public int FlushSize { get; } = flushSize;

    public override string Description => DownloadPath;

    /// <summary>Where the bytes gather.</summary>
    internal string TemporaryPath => Target + ".download";

    /// <summary>The full path of the file, by which two downloads to one file know each other.</summary>
    internal string Target { get; } = Path.GetFullPath(downloadPath);
}
