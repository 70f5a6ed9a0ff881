using Engine.Templates;

namespace GameFramework;

/// <summary>A load from an asset package.</summary>
public sealed class AssetHandle : IResCallBackInfo
{
    /// <summary>Null when there is no such asset.</summary>
    public Thing? AssetObject { get; internal init; }

    public bool IsDone { get; internal init; } = true;

    internal object[] Args { get; init; } = [];

    /// <summary>A new object from the template that was loaded; null when it was none.</summary>
    public SceneObject? Instantiate() => (AssetObject as Template)?.BuildOrLog();

    /// <summary>Gives the asset back.</summary>
    public void Release() { }

    public T? GetArg<T>(int index) => index < Args.Length ? (T)Args[index] : default;

    public T? GetArg<T>() => Args.OfType<T>().FirstOrDefault();
}
