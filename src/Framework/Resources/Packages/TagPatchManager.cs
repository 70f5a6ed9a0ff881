using System.Collections;

namespace GameFramework;

/// <summary>Fetches those files of the package that carry some tags, before somebody needs them.</summary>
public sealed class TagPatchManager
{
    private const string OfflineMessage = "当前为单机模式 无法使用下载功能";

    private readonly YOResourcesModule module = GameFrameEntry.GetModule<YOResourcesModule>();

    /// <inheritdoc cref="PackageDownloader.Progress"/>
    public Action<int, int, long, long>? OnDownloadProgressCallback { get; set; }

    /// <inheritdoc cref="PackageDownloader.FileStarted"/>
    public Action<string, long>? OnStartDownloadFileCallback { get; set; }

    /// <summary>Told at the end of a download whether all files have come.</summary>
    public Action<bool>? OnDownloadOverCallback { get; set; }

    /// <summary>Told why nothing can be downloaded.</summary>
    public Action<string>? ErrorAction { get; set; }

    /// <param name="tags">A bundle's tags are the folders of its name.</param>
    /// <param name="callBack">Called when all files are there already.</param>
    public void StartPatch(string[] tags, Action? callBack)
    {
        if (module is not { PlayMode: YOResourcesModule.HostPlayMode, Package: { } package, ServerAddress: { } server })
        {
            CLog.Error(OfflineMessage);
            ErrorAction?.Invoke(OfflineMessage);
            return;
        }
        List<PatchElement> missing = package.MissingOfTags(tags);
        if (missing.Count == 0) callBack?.Invoke();
        else UpdateManager.Instance.StartRoutine(Download(
            new(package, server, missing) { Progress = OnDownloadProgressCallback, FileStarted = OnStartDownloadFileCallback }, OnDownloadOverCallback));
    }

    private static IEnumerator Download(PackageDownloader download, Action<bool>? over)
    {
        yield return download.Run();
        if (download.Error != "") CLog.Error(download.Error);
        over?.Invoke(download.Error == "");
    }
}
