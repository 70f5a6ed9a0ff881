namespace GameFramework;

/// <summary>The pages of the in-game debugger by their paths, such as "Information/System". Whoever owns it draws them.</summary>
public sealed class DebuggerManager
{
    private readonly DebuggerWindowGroup root = new();

    /// <summary>Whether the debugger is open.</summary>
    public bool ActiveWindow { get; set; }

    public IDebuggerWindowGroup DebuggerWindowRoot => root;

    /// <summary>Takes a page and makes the groups on the way to it.</summary>
    public void RegisterDebuggerWindow(string path, IDebuggerWindow window, params object[] args)
    {
        if (string.IsNullOrEmpty(path)) throw new GameFrameworkException("Path is invalid.");
        if (window == null) throw new GameFrameworkException("Debugger window is invalid.");
        root.RegisterDebuggerWindow(path, window);
        window.Initialize(args);
    }

    /// <returns>False when there is no such page.</returns>
    public bool UnregisterDebuggerWindow(string path) => root.UnregisterDebuggerWindow(path);

    public IDebuggerWindow? GetDebuggerWindow(string path) => root.GetDebuggerWindow(path);

    /// <returns>False when there is no such page; the groups found on the way stay selected.</returns>
    public bool SelectDebuggerWindow(string path) => root.SelectDebuggerWindow(path);

    public void Update(float elapse, float realElapse)
    {
        if (ActiveWindow) root.OnUpdate(elapse, realElapse);
    }

    public void Shutdown()
    {
        ActiveWindow = false;
        root.Shutdown();
    }
}
