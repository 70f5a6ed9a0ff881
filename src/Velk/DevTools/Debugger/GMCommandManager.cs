namespace NewVelk;

/// <summary>The game's own test functions.</summary>
public sealed class GMCommandManager
{
    private static readonly PerGame<GMCommandManager> instance = new(static () => new());

    public static GMCommandManager I => instance.Value;

    /// <summary>Puts them on the debugger's page "GM".</summary>
    public void InitUI() => DebugCustomControl.AddFunction("关闭GM界面", CloseDebugger);

    private static void CloseDebugger(string text) => DebuggerSystem.I!.ActiveWindow = false;
}
