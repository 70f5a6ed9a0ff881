namespace GameFramework;

/// <summary>A scene from a package, which takes the place of the present ones.</summary>
public sealed class SceneHandle(object[] args) : PackageLoad
{
    /// <summary>What the caller gave along.</summary>
    public IReadOnlyList<object> Args { get; } = args;
}
