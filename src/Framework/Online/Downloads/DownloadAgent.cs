using Engine.Web;
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Gathers a download in a file beside its target, which it replaces once everything is there. What an earlier try left is
/// not used.
/// </summary>
public sealed class DownloadAgent(DownloadManager owner) : TransferAgent<DownloadTask>
{
    private const int RangeNotSatisfiable = 416;

    private string? target;
    private FileStream? file;
    private long saved;

    /// <summary>Lets a download wait while another one to the same file runs.</summary>
    public override StartTaskStatus Start(DownloadTask task)
    {
        if (!owner.Targets.Add(task.Target)) return StartTaskStatus.HasToWait;
        target = task.Target;
        return base.Start(task);
    }

    protected override WebRequest Open(DownloadTask task)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(task.Target)!);
        file = new(task.TemporaryPath, FileMode.Create, FileAccess.Write, FileShare.Read, task.FlushSize);
        saved = 0;
        return new(task.Address) { Received = Save };
    }

    protected override void Complete(DownloadTask task, WebRequest answered)
    {
        if (answered.ResponseLength >= 0 && answered.ResponseLength != saved) throw new GameFrameworkException("Internal download error.");
        file!.Close();
        File.Move(task.TemporaryPath, task.Target, true);
    }

    protected override void TellStart(DownloadTask task) => owner.TellStart(task);

    protected override void TellSuccess(DownloadTask task, WebRequest answered) => owner.TellSuccess(task, saved);

    protected override void TellFailure(DownloadTask task, TransferError error)
    {
        CLog.DownloadLog($"{task.Address}: {error.Message}");
        owner.TellFailure(task, error.Message);
        if (error.ResponseCode == RangeNotSatisfiable) File.Delete(task.TemporaryPath);
    }

    protected override void Release()
    {
        base.Release();
        if (target == null) return;
        owner.Targets.Remove(target);
        target = null;
        try
        {
            file?.Dispose();
        }
        catch (IOException error)
        {
            CLog.DownloadLog("The rest of a broken download is not written: " + error.Message);
        }
        file = null;
    }

    private void Save(ReadOnlyMemory<byte> piece)
    {
        if (Task is not { Done: false } task) return;
        try
        {
            file!.Write(piece.Span);
            saved += piece.Length;
        }
        catch (Exception error)
        {
            Fail(new(TransferFault.Local, error.Message));
            return;
        }
        owner.TellUpdate(task, piece.Length, saved);
    }
}
