using System.Collections;

namespace Engine;

/// <summary>
/// Work that ends on a later frame. Yield it in a routine, await it, or ask once a frame; it never changes while behaviours take a step.
/// </summary>
public abstract class Operation : IEnumerator
{
    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; protected set; }

    object? IEnumerator.Current => null;

    bool IEnumerator.MoveNext() => !IsDone;

    void IEnumerator.Reset() { }

    public FrameAwaiter GetAwaiter() => new(this);

    protected void Finish()
    {
        Progress = 1;
        IsDone = true;
    }
}
