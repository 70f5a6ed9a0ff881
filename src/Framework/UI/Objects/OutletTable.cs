namespace GameFramework;

internal static class OutletTable
{
    /// <summary>The outlets by their names. An entry that leads to no scene object is kept empty.</summary>
    public static Dictionary<string, SceneObject?> Read(IUIoutlet outlet)
    {
        var table = new Dictionary<string, SceneObject?>();
        foreach (OutletInfo info in outlet.OutletInfos)
            if (!table.TryAdd(info.Name, info.Object as SceneObject))
                throw new InvalidOperationException($"{outlet.MgameObject.Path} has two outlets '{info.Name}'.");
        return table;
    }

    /// <summary>A component of the object, or its transform; null when it has none of the type.</summary>
    public static T? Part<T>(SceneObject? thing) where T : class => !thing.Exists() ? null : thing.Transform as T ?? thing.Get<T>();
}
