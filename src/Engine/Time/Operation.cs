using System.Collections;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Work that ends on a later frame. Yield it in a routine, await it, or ask once a frame; it never changes while behaviours take a step.
/// </summary>
public abstract class Operation : IEnumerator
{
    private TaskCompletionSource? awaited;

    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; protected set; }

    object? IEnumerator.Current => null;

    bool IEnumerator.MoveNext() => !IsDone;

    void IEnumerator.Reset() { }

    public TaskAwaiter GetAwaiter()
    {
        awaited ??= new(TaskCreationOptions.RunContinuationsAsynchronously);
        if (IsDone) awaited.TrySetResult();
        return awaited.Task.GetAwaiter();
    }

    protected void Finish()
    {
        Progress = 1;
        IsDone = true;
        awaited?.TrySetResult();
    }
}
