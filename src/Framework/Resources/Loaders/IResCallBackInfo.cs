namespace GameFramework;

/// <summary>A finished load that brings back what its caller gave along.</summary>
public interface IResCallBackInfo
{
    /// <summary>What was loaded; null when that failed.</summary>
    Thing? Asset { get; }

    /// <summary>A new object from the template that was loaded; null when it was none.</summary>
    SceneObject? Instantiate(bool active = true);

    /// <summary>The argument at a place; the default when there are not so many.</summary>
    T? GetArg<T>(int index);

    /// <summary>The first argument of a type.</summary>
    T? GetArg<T>();
}
