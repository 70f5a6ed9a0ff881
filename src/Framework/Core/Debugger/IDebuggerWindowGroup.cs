namespace GameFramework;

/// <summary>Pages under a common name; a page may be a group itself.</summary>
public interface IDebuggerWindowGroup : IDebuggerWindow
{
    int DebuggerWindowCount { get; }

    int SelectedIndex { get; set; }

    IDebuggerWindow? SelectedWindow { get; }

    string[] GetDebuggerWindowNames();

    /// <param name="path">Names with "/" between them.</param>
    IDebuggerWindow? GetDebuggerWindow(string path);

    /// <inheritdoc cref="DebuggerManager.RegisterDebuggerWindow"/>
    void RegisterDebuggerWindow(string path, IDebuggerWindow window);
}
