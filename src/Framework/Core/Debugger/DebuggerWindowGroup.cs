namespace GameFramework;

/// <inheritdoc/>
public sealed class DebuggerWindowGroup : IDebuggerWindowGroup
{
    private readonly List<(string Name, IDebuggerWindow Window)> windows = [];
    private string[] names = [];

    public int DebuggerWindowCount => windows.Count;

    public int SelectedIndex { get; set; }

    public IDebuggerWindow? SelectedWindow => SelectedIndex < windows.Count ? windows[SelectedIndex].Window : null;

    public string[] GetDebuggerWindowNames() => names;

    public IDebuggerWindow? GetDebuggerWindow(string path) => Resolve(path, out string name)?.Find(name);

    public void RegisterDebuggerWindow(string path, IDebuggerWindow window)
    {
        if (string.IsNullOrEmpty(path)) throw new GameFrameworkException("Path is invalid.");
        (string name, string? rest) = Split(path);
        if (rest == null)
        {
            if (Find(name) != null) throw new GameFrameworkException("Debugger window has been registered.");
            Add(name, window);
            return;
        }
        if (Find(name) is not { } present) Add(name, present = new DebuggerWindowGroup());
        if (present is not DebuggerWindowGroup group)
            throw new GameFrameworkException("Debugger window has been registered, can not create debugger window group.");
        group.RegisterDebuggerWindow(rest, window);
    }

    /// <summary>Selects each group on the way and the window at its end.</summary>
    public bool SelectDebuggerWindow(string path)
    {
        (string name, string? rest) = Split(path);
        int index = windows.FindIndex(one => one.Name == name);
        if (index < 0 || rest != null && windows[index].Window is not DebuggerWindowGroup) return false;
        SelectedIndex = index;
        return rest == null || ((DebuggerWindowGroup)windows[index].Window).SelectDebuggerWindow(rest);
    }

    public bool UnregisterDebuggerWindow(string path)
    {
        if (Resolve(path, out string name) is not { } group || group.Find(name) is not { } window) return false;
        group.windows.RemoveAll(one => one.Name == name);
        window.Shutdown();
        group.RefreshNames();
        return true;
    }

    public void Initialize(object[] args) { }

    public void Shutdown()
    {
        foreach ((_, IDebuggerWindow window) in windows) window.Shutdown();
        windows.Clear();
        RefreshNames();
    }

    public void OnEnter() => SelectedWindow?.OnEnter();

    public void OnLeave() => SelectedWindow?.OnLeave();

    public void OnUpdate(float elapse, float realElapse) => SelectedWindow?.OnUpdate(elapse, realElapse);

    public void OnDraw() { }

    /// <summary>A "/" at the very end belongs to the name.</summary>
    private static (string Name, string? Below) Split(string path)
    {
        int slash = path.IndexOf('/');
        return slash < 0 || slash == path.Length - 1 ? (path, null) : (path[..slash], path[(slash + 1)..]);
    }

    /// <summary>The group that a path leads to, and the name within it.</summary>
    private DebuggerWindowGroup? Resolve(string path, out string name)
    {
        DebuggerWindowGroup? group = this;
        (name, string? rest) = Split(path);
        while (group != null && rest != null)
        {
            group = group.Find(name) as DebuggerWindowGroup;
            (name, rest) = Split(rest);
        }
        return group;
    }

    private IDebuggerWindow? Find(string name) => windows.Find(one => one.Name == name).Window;

    private void Add(string name, IDebuggerWindow window)
    {
        windows.Add((name, window));
        RefreshNames();
    }

    private void RefreshNames() => names = [.. windows.Select(one => one.Name)];
}
