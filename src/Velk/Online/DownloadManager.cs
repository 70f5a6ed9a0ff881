namespace Velk.Sdk;

/// <summary>Fetches files; it knows of no downloads yet.</summary>
public sealed class DownloadManager
{
    private static readonly PerGame<DownloadManager> instance = new(static () => new());

    public static DownloadManager Instance => instance.Value;

    public bool HaveDownTask(int taskId) => false;

    /// <returns>The number of the download from an address; -1 when there is none.</returns>
    public int HaveDownTask(string remoteAddress) => -1;

    /// <returns>The number of the new download.</returns>
    public int AddDownload(string localPath, string remoteAddress) => -1;

    public void ChangeDownTaskPriority(int taskId, int priority) { }
}
