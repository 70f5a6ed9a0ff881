namespace Engine;

/// <summary>One loaded set of objects.</summary>
public sealed class Scene
{
    internal readonly List<Transform> Roots = [];

    internal Scene(GameHost game, string name) => (Game, Name) = (game, name);

    public string Name { get; }

    public GameHost Game { get; }

    public IReadOnlyList<Transform> RootObjects => Roots;

    /// <summary>Another scene takes its place, or the game ends.</summary>
    public event Action? Ended;

    /// <summary>False while the scene is being built: its objects wake together once all stand.</summary>
    internal bool IsActive { get; private set; } = true;

    internal void Build(Action build)
    {
        IsActive = false;
        try
        {
            build();
        }
        finally
        {
            IsActive = true;
            var changed = new List<SceneObject>();
            foreach (Transform root in Roots) root.Object.Mark(changed);
            SceneObject.Refresh(changed);
        }
    }

    internal void Clear()
    {
        foreach (Transform root in Roots.ToArray()) root.Object.Destroy();
        Ended?.Invoke();
    }
}
