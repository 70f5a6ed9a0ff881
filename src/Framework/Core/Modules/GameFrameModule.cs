namespace GameFramework;

/// <summary>
/// A long-lived service of the framework. <see cref="GameFrameEntry"/> keeps one of each class, ticks them by priority,
/// and makes one when somebody first asks for it.
/// </summary>
public abstract class GameFrameModule
{
    /// <summary>Whether it is ready for use; only then it is shut down.</summary>
    internal bool isInit;

    /// <summary>Called once it is ready, which may be frames after <see cref="OnInit"/>.</summary>
    internal Action? onInitDone;

    /// <summary>Higher ones are ticked earlier and shut down later.</summary>
    public virtual int Priority => 0;

    /// <summary>Makes the module ready; ends, now or later, with <see cref="InitDone"/>.</summary>
    public abstract void OnInit(object[] args);

    /// <summary>Once, when the registry starts.</summary>
    public abstract void OnStart();

    /// <summary>Every frame, ready or not.</summary>
    /// <param name="elapse">Seconds of game time.</param>
    /// <param name="realElapse">Seconds of real time.</param>
    public abstract void OnUpdate(float elapse, float realElapse);

    public virtual void OnLateUpdate() { }

    /// <summary>Gives back whatever the module holds.</summary>
    public abstract void OnShutdown();

    protected void InitDone()
    {
        isInit = true;
        onInitDone?.Invoke();
    }
}
