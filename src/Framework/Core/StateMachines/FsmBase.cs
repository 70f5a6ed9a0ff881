namespace GameFramework;

/// <summary>A state machine as its manager sees it.</summary>
public abstract class FsmBase(string? name)
{
    /// <summary>Tells apart the machines of one owner class; may be empty.</summary>
    public string Name { get; } = name ?? "";

    /// <summary>The owner's class and the name: what the manager finds the machine by.</summary>
    public string FullName { get; internal set; } = "";

    public abstract Type OwnerType { get; }

    public abstract int FsmStateCount { get; }

    public abstract bool IsRunning { get; }

    public bool IsDestroyed { get; private protected set; }

    public abstract string? CurrentStateName { get; }

    /// <summary>Seconds of game time in the current state.</summary>
    public float CurrentStateTime { get; private protected set; }

    internal abstract void Tick(float elapse, float realElapse);

    internal abstract void Shutdown();
}
