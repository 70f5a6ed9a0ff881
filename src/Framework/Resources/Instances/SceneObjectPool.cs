using Engine.Templates;

namespace GameFramework;

/// <summary>Scene objects by name, made from the templates that belong to the program. It never destroys one.</summary>
public sealed class SceneObjectPool
{
    private static readonly PerGame<SceneObjectPool> instance = new(static () => new());

    private readonly Dictionary<string, Queue<SceneObject>> free = [];

    private SceneObjectPool() { }

    public static SceneObjectPool GetInstance() => instance.Value;

    /// <summary>An object of that name at a place in the world: a free one, else a new one. Null when there is no template.</summary>
    /// <param name="folder">Where the template lies, with its last "/".</param>
    public SceneObject? GetObj(string name, Vector3 position, string folder)
    {
        SceneObject? thing = TakeFree(name) ?? Host.Assets.Resource<Template>(folder + name)?.BuildOrLog(active: false);
        if (thing == null) return null;
        (thing.Name, thing.Transform.Position, thing.Active) = (name, position, true);
        return thing;
    }

    /// <summary>Hides an object until somebody asks for its name.</summary>
    public void RecycleObj(SceneObject thing)
    {
        thing.Active = false;
        if (!free.TryGetValue(thing.Name, out Queue<SceneObject>? same)) free.Add(thing.Name, same = new());
        if (!same.Contains(thing)) same.Enqueue(thing);
    }

    /// <summary>A free object that is still there and still has the name.</summary>
    private SceneObject? TakeFree(string name)
    {
        while (free.GetValueOrDefault(name)?.TryDequeue(out SceneObject? thing) == true)
            if (thing.Exists() && thing.Name == name) return thing;
        return null;
    }
}
