using System.Collections;

namespace Engine;

/// <summary>The scenes of a game: what is loaded, what can be loaded, and how to find an object in it.</summary>
public sealed class SceneList
{
    private readonly Dictionary<string, Action> builders = [];
    private readonly List<Scene> loaded = [];
    private readonly GameHost game;

    internal SceneList(GameHost game)
    {
        this.game = game;
        Persistent = new(game, "Persistent");
        Active = new(game, "");
        loaded.Add(Active);
    }

    /// <summary>Where new objects without a parent go.</summary>
    public Scene Active { get; private set; }

    /// <summary>What outlives every change of scene.</summary>
    public Scene Persistent { get; }

    public IEnumerable<Scene> Loaded => loaded.Append(Persistent);

    /// <summary>Makes a scene loadable. Its builder creates the objects; they wake together once all stand.</summary>
    public void Register(string name, Action build) => builders[name] = build;

    public void Unregister(string name) => builders.Remove(name);

    public bool CanLoad(string name) => builders.ContainsKey(name);

    /// <summary>Loads a scene at once, in place of the present ones or beside them.</summary>
    public Scene Load(string name, bool additive = false)
    {
        if (!builders.TryGetValue(name, out Action? build))
            throw new ArgumentException($"There is no scene '{name}' to load; register it or open its bundle first.");
        using var turn = game.Thread.Enter(); // the first scene is loaded before the first frame
        if (!additive)
        {
            foreach (Scene old in loaded) old.Clear();
            loaded.Clear();
        }
        var scene = new Scene(game, name);
        loaded.Add(scene);
        Scene before = Active;
        Active = scene;
        try
        {
            scene.Build(build);
        }
        finally
        {
            if (additive) Active = before;
        }
        return scene;
    }

    /// <summary>Loads a scene on a later frame; the returned operation can hold it back and tells when it stands.</summary>
    public SceneLoad LoadLater(string name, bool additive = false)
    {
        var load = new SceneLoad(this, name, additive);
        game.Routines.Start(null, load.Run());
        return load;
    }

    /// <summary>The first active object with a name or path, such as "Enviroment/Table".</summary>
    public SceneObject? Find(string path)
    {
        string first = path.Split('/', 2)[0];
        string? rest = first.Length < path.Length ? path[(first.Length + 1)..] : null;
        return Search(o => o.Name == first && (rest == null || o.Transform.Find(rest) is { Object.IsActive: true })) is not { } found ? null
            : rest == null ? found : found.Transform.Find(rest)!.Object;
    }

    public SceneObject? FindTagged(string tag) => Search(o => o.Tag == tag);

    public T? FindComponent<T>() where T : class
    {
        foreach (Scene scene in Loaded)
            foreach (Transform root in scene.Roots)
                if (root.Object.GetBelow<T>() is { } found) return found;
        return null;
    }

    public List<T> FindComponents<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (Scene scene in Loaded)
            foreach (Transform root in scene.Roots) found.AddRange(root.Object.GetAllBelow<T>(includeInactive));
        return found;
    }

    internal void Clear()
    {
        foreach (Scene scene in Loaded) scene.Clear();
    }

    private SceneObject? Search(Func<SceneObject, bool> matches)
    {
        foreach (Scene scene in Loaded)
            foreach (Transform root in scene.Roots)
                if (Below(root.Object) is { } found) return found;
        return null;

        SceneObject? Below(SceneObject at)
        {
            if (!at.IsActive) return null;
            if (matches(at)) return at;
            foreach (Transform child in at.Transform.Children)
                if (Below(child.Object) is { } found) return found;
            return null;
        }
    }
}

/// <summary>A scene on its way. A routine may yield it to wait until it stands.</summary>
public sealed class SceneLoad : Operation
{
    private readonly SceneList scenes;
    private readonly string name;
    private readonly bool additive;

    internal SceneLoad(SceneList scenes, string name, bool additive) => (this.scenes, this.name, this.additive) = (scenes, name, additive);

    /// <summary>While false the scene is ready but not shown, and the load is not done; its progress stays at 0.9.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>Null until it stands.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>Whether the scene could not be built; the reason stands in the log.</summary>
    public bool HasFailed { get; private set; }

    internal IEnumerator Run()
    {
        yield return Wait.Frame;
        Progress = 0.9f;
        while (!AllowActivation) yield return Wait.Frame;
        try
        {
            Scene = scenes.Load(name, additive);
        }
        catch (Exception error)
        {
            HasFailed = true;
            Log.Exception(error);
        }
        Finish();
    }
}
