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
    private int unflushed;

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
        file = new(task.TemporaryPath, FileMode.Create, FileAccess.Write);
        return new(task.Address) { Received = Save };
    }

    protected override void Complete(DownloadTask task, WebRequest answered)
    {
        if (answered.ResponseLength >= 0 && answered.ResponseLength != saved) throw new GameFrameworkException("Internal download error.");
        CloseFile();
        File.Move(task.TemporaryPath, task.Target, true);
    }

    protected override void TellStart(DownloadTask task) => owner.TellStart(task);

    protected override void TellSuccess(DownloadTask task, WebRequest answered) => owner.TellSuccess(task, saved);

    protected override void TellFailure(DownloadTask task, TransferError error)
    {
        CLog.DownloadLog($"{task.Address}: {error.Message}");
        CloseFile();
        if (error.ResponseCode == RangeNotSatisfiable) File.Delete(task.TemporaryPath);
        owner.TellFailure(task, error.Message);
    }

    protected override void Release()
    {
        base.Release();
        CloseFile();
        if (target != null) owner.Targets.Remove(target);
        (target, saved, unflushed) = (null, 0, 0);
    }

    private void Save(ReadOnlyMemory<byte> piece)
    {
        if (Task is not { Done: false } task) return;
        try
        {
            file!.Write(piece.Span);
            saved += piece.Length;
            unflushed += piece.Length;
            if (unflushed >= task.FlushSize)
            {
                file.Flush();
                unflushed = 0;
            }
        }
        catch (Exception error)
        {
            Fail(new(TransferFault.Local, error.Message));
            return;
        }
        owner.TellUpdate(task, piece.Length, saved);
    }

    private void CloseFile()
    {
        file?.Dispose();
        file = null;
    }
}
