using GameFramework;

namespace NewVelk;

/// <summary>The debugger's page "GM", to which any part of the game may add test functions. It goes with the game.</summary>
public sealed class DebugCustomControl : ScrollableDebuggerWindowBase
{
    private const string Path = "GM";

    private static readonly PerGame<TestFunctions> functions = new(static () => new());
    private static readonly PerGame<DebugCustomControl?> page = new();

    private DebugCustomControl() { }

    /// <summary>The page, which needs a <see cref="DebuggerSystem"/>.</summary>
    public static DebugCustomControl I => page.Value ?? Open();

    /// <summary>Adds a button. Without a debugger nothing happens.</summary>
    /// <param name="function">Gets the text that the tester typed.</param>
    public static void AddFunction(string name, Action<string> function)
    {
        if (DebuggerSystem.I == null) return;
        _ = I;
        functions.Value.Add(name, function);
    }

    public static void SetFunName(Action<string> function, string newName) => functions.Value.Rename(function, newName);

    public static void SetFunName(string name, string newName) => functions.Value.Rename(name, newName);

    protected override void DrawScrollableContent() => functions.Value.Draw(Gui);

    private static DebugCustomControl Open()
    {
        DebuggerSystem.I!.RegisterDebuggerWindow(Path, page.Value = new());
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.ExitGame, OnExitGame);
        return page.Value;
    }

    private static void OnExitGame(object[] args)
    {
        page.Value = null;
        functions.Value.Clear();
        MsgDispatcher.RemoveEventListener(GameFramework.GlobalEventType.ExitGame, OnExitGame);
        DebuggerSystem.I?.UnregisterDebuggerWindow(Path);
    }
}
