namespace GameFramework;

/// <summary>The outlets of an object for code that is no <see cref="UIObject"/>.</summary>
public sealed class OutletObjects : IDisposable
{
    private readonly Dictionary<string, SceneObject?> table = [];
    private string ownerName = "";

    public OutletObjects(SceneObject? owner)
    {
        if (!owner.Exists()) return;
        ownerName = owner.Name;
        if (owner.Get<IUIoutlet>() is { } outlet) table = OutletTable.Read(outlet);
        else CLog.Warning($"[{ownerName}]对象未挂载Outlet组件");
    }

    /// <summary>The object of an outlet; null, and a warning, when there is none.</summary>
    public SceneObject? GetSceneObject(string name)
    {
        if (table.TryGetValue(name, out SceneObject? found)) return found;
        CLog.Warning($"在[{ownerName}]未找到GameObject对象,请在UIOutlet中设置:{name}");
        return null;
    }

    /// <summary>A component of an outlet's object.</summary>
    /// <inheritdoc cref="GetSceneObject"/>
    public T? GetComponen<T>(string name) where T : class => OutletTable.Part<T>(GetSceneObject(name));

    public void Dispose()
    {
        ownerName = "";
        table.Clear();
    }
}
