namespace GameFramework;

/// <summary>What an object pool keeps: the thing that is used again, with what the pool must know of it.</summary>
public abstract class ObjectBase
{
    private int hashCode;

    protected ObjectBase(object target) : this("", target) { }

    protected ObjectBase(string? name, object target, bool locked = false, int priority = 0)
    {
        Name = name ?? "";
        Target = target ?? throw new GameFrameworkException($"Target '{Name}' is invalid.");
        (Locked, Priority) = (locked, priority);
    }

    public string Name { get; }

    /// <summary>The thing that is used again.</summary>
    public object Target { get; }

    /// <summary>Tells targets apart; by default the target's own.</summary>
    public virtual int HashCode
    {
        get => hashCode == 0 ? hashCode = Target.GetHashCode() : hashCode;
        set => hashCode = value;
    }

    /// <summary>While set, only the end of the pool releases it.</summary>
    public bool Locked { get; set; }

    /// <summary>Lower ones are released first.</summary>
    public int Priority { get; set; }

    /// <summary>When it was made, or last handed out or given back.</summary>
    public DateTime LastUseTime { get; internal set; } = Host.Clock.Local;

    /// <summary>It is handed out.</summary>
    public virtual void OnSpawn() { }

    /// <summary>It is given back.</summary>
    public virtual void OnUnspawn() { }

    /// <summary>Frees the target; the pool has let go of it.</summary>
    public abstract void Release();
}
