using GameFramework;

namespace Velk.Sdk;

/// <summary>What listeners are told of a download. It is emptied when they return.</summary>
public abstract class DownloadBaseEventArgs(DownloadTask task, long currentLength) : GameFrameworkEventArgs
{
    public int SerialId { get; private set; } = task.SerialId;

    public string DownloadPath { get; private set; } = task.DownloadPath;

    public string DownloadUri { get; private set; } = task.Address;

    /// <summary>How many bytes have come.</summary>
    public long CurrentLength { get; private set; } = currentLength;

    public object? UserData { get; private set; } = task.UserData;

    public override void Clear() => (SerialId, DownloadPath, DownloadUri, CurrentLength, UserData) = (0, "", "", 0, null);
}

public sealed class DownloadStartEventArgs(DownloadTask task) : DownloadBaseEventArgs(task, 0);

public sealed class DownloadUpdateEventArgs(DownloadTask task, long currentLength) : DownloadBaseEventArgs(task, currentLength);

public sealed class DownloadSuccessEventArgs(DownloadTask task, long currentLength) : DownloadBaseEventArgs(task, currentLength);

public sealed class DownloadFailureEventArgs(DownloadTask task, string message) : DownloadBaseEventArgs(task, 0)
{
    public string ErrorMessage { get; private set; } = message;

    public override void Clear()
    {
        base.Clear();
        ErrorMessage = "";
    }
}
