namespace GameFramework;

/// <summary>Work that waits in a <see cref="TaskPool{T}"/> for an agent.</summary>
public abstract class TaskBase
{
    /// <summary>The number by which its owner knows it.</summary>
    public int SerialId { get; private set; }

    /// <summary>Higher ones start earlier.</summary>
    public int Priority { get; set; }

    /// <summary>Set by the agent when the work is done.</summary>
    public bool Done { get; set; }

    /// <summary>For the owner; the pool never calls it.</summary>
    public Action<int, GameFrameworkEventArgs>? ResultCallBack { get; private set; }

    public virtual string? Description => null;

    public virtual void Clear() => Initialize(0, 0, null);

    protected void Initialize(int serialId, int priority, Action<int, GameFrameworkEventArgs>? resultCallBack) =>
        (SerialId, Priority, ResultCallBack, Done) = (serialId, priority, resultCallBack, false);
}
