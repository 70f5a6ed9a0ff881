namespace GameFramework;

/// <summary>A row of a configuration table.</summary>
public abstract class BaseConfig
{
    /// <summary>The row's key in its table.</summary>
    public virtual object UniqueID => throw new NotImplementedException($"{GetType().Name} has no key.");
}
