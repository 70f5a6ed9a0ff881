namespace GameFramework;

/// <summary>
/// A component of which a running game has one. It sits on an object of its own that outlives the scenes, and is made
/// when somebody first asks for it, also again after it was destroyed.
/// </summary>
/// <param name="name">The name of its object; by default the component's own.</param>
public sealed class PersistentComponent<T>(string? name = null) where T : Component, new()
{
    private readonly string name = name ?? typeof(T).Name;
    private readonly PerGame<T?> present = new();

    public T Value => present.Value is { IsDestroyed: false } there ? there : present.Value = Take();

    private T Take()
    {
        SceneObject home = Host.Scenes.Find(name) ?? new SceneObject(name);
        home.Persist();
        return home.GetOrAdd<T>();
    }
}
