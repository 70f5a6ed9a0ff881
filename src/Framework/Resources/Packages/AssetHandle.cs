using Engine.Templates;

namespace GameFramework;

/// <summary>An asset from a package, with what its caller gave along.</summary>
public sealed class AssetHandle(object[]? args = null) : PackageLoad, IResCallBackInfo
{
    private readonly object[] args = args ?? [];

    /// <summary>Null until it is there, and when there is no such asset.</summary>
    public Thing? AssetObject { get; internal set; }

    Thing? IResCallBackInfo.Asset => AssetObject;

    public SceneObject? Instantiate(bool active = true) => (AssetObject as Template)?.BuildOrLog(active);

    public T? GetArg<T>(int index) => index < args.Length ? (T)args[index] : default;

    public T? GetArg<T>() => args.OfType<T>().FirstOrDefault();
}
