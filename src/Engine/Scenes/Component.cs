namespace Engine;

/// <summary>
/// One ability of a scene object. It wakes at once when its object is first active, and is enabled whenever both it and
/// its object are switched on. Fields and properties that anyone may set are what a template sets and a clone copies.
/// </summary>
public abstract class Component : Thing
{
    private bool enabled = true;
    private bool isAwake;

    /// <summary>The object that carries it.</summary>
    [NotCopied]
    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    /// <summary>The transform of a UI object.</summary>
    public LayoutRect Layout => Object.Layout;

    [NotCopied]
    public override string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    /// <summary>The component's own switch.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Object != null) Refresh();
        }
    }

    /// <summary>Whether it works now: it exists, it is enabled, and its object is active.</summary>
    public bool IsActive { get; private set; }

    public GameHost Game => Object.Game;

    public T? Get<T>() where T : class => Object.Get<T>();

    public T Need<T>() where T : class => Object.Need<T>();

    public T Add<T>() where T : Component, new() => Object.Add<T>();

    /// <summary>Switches it off and takes it from its object; its last step runs at the end of the frame.</summary>
    public override void Destroy()
    {
        if (IsDestroyed) return;
        base.Destroy();
        Refresh();
        Object.Remove(this);
        Game.Doomed.Add(this);
    }

    /// <summary>Once, when the object is first active.</summary>
    protected virtual void OnWake() { }

    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>At the end of the frame in which it was destroyed; only for what woke before.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>Brings the component into the state that its switches ask for.</summary>
    internal virtual void Refresh()
    {
        bool wanted = !IsDestroyed && Object.IsActive;
        if (wanted && !isAwake)
        {
            isAwake = true;
            Guard(static component => component.OnWake());
            wanted = !IsDestroyed && Object.IsActive;
        }
        wanted &= enabled;
        if (wanted == IsActive) return;
        IsActive = wanted;
        if (wanted)
        {
            Activated();
            Guard(static component => component.OnEnable());
        }
        else
        {
            Deactivated();
            Guard(static component => component.OnDisable());
        }
    }

    internal virtual void TakeDown()
    {
        if (isAwake) Guard(static component => component.OnDestroy());
    }

    private protected virtual void Activated() { }

    private protected virtual void Deactivated() { }

    private void Guard(Action<Component> step)
    {
        try
        {
            step(this);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
