using Engine.Web;
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Carries out one transfer after the other. Each is told to have started, then to have succeeded or failed, unless it is
/// removed; what a listener throws is logged and changes nothing.
/// </summary>
public abstract class TransferAgent<T> : ITaskAgent<T> where T : TransferTask
{
    private WebRequest? request;

    public float FreeWaitTimes { get; set; }

    public T? Task { get; private set; }

    /// <summary>Real seconds since the request was sent.</summary>
    public float WaitTime { get; private set; }

    public void Initialize() => FreeWaitTimes = 0;

    /// <summary>Takes the task; the request leaves with the next update, when listeners may remove any task.</summary>
    public virtual StartTaskStatus Start(T task)
    {
        Task = task ?? throw new GameFrameworkException("Task is invalid.");
        return StartTaskStatus.CanResume;
    }

    public void Update(float elapse, float realElapse)
    {
        T task = Task!;
        try
        {
            if (request == null) Begin(task);
            else Follow(task, request, realElapse);
        }
        catch (Exception error)
        {
            Fail(new(TransferFault.Local, error.Message));
        }
    }

    public void Reset()
    {
        Release();
        Task = null;
    }

    public void Shutdown() => Reset();

    /// <summary>Makes everything ready for the answer.</summary>
    /// <returns>The request, not sent yet.</returns>
    protected abstract WebRequest Open(T task);

    /// <summary>The whole answer is there. What this throws makes the transfer fail.</summary>
    protected virtual void Complete(T task, WebRequest answered) { }

    protected abstract void TellStart(T task);

    protected abstract void TellSuccess(T task, WebRequest answered);

    protected abstract void TellFailure(T task, TransferError error);

    /// <summary>Lets go of all that the transfer holds; comes before its end is told.</summary>
    protected virtual void Release()
    {
        request?.Dispose();
        request = null;
    }

    protected void Fail(TransferError error)
    {
        if (Task is not { Done: false } task) return;
        End(task, () => TellFailure(task, error));
    }

    private void Begin(T task)
    {
        WaitTime = 0;
        request = Open(task);
        Tell(() => TellStart(task));
        if (Task == task) request.Send();
    }

    private void Follow(T task, WebRequest sent, float realElapse)
    {
        WaitTime += realElapse;
        if (!sent.IsDone)
        {
            if (WaitTime >= task.Timeout) Fail(new(TransferFault.Local, "Timeout"));
            return;
        }
        if (sent.HasFailed)
        {
            Fail(new(sent.HasNetworkError ? TransferFault.Network : TransferFault.Server, sent.Error, sent.ResponseCode));
            return;
        }
        Succeed(task, sent);
    }

    /// <summary>Apart from <see cref="Follow"/>, which would otherwise allocate in every frame for what is told once.</summary>
    private void Succeed(T task, WebRequest answered)
    {
        Complete(task, answered);
        End(task, () => TellSuccess(task, answered));
    }

    private void End(T task, Action tell)
    {
        task.Done = true;
        Release();
        Tell(tell);
    }

    private static void Tell(Action tell)
    {
        try
        {
            tell();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
