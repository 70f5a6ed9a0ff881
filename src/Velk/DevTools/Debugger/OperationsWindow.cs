namespace NewVelk;

/// <summary>A place for what testers may do; there is nothing yet.</summary>
public sealed class OperationsWindow : ScrollableDebuggerWindowBase
{
    protected override void DrawScrollableContent()
    {
        Gui.Label("<b>Operations</b>");
        using (Gui.Box()) Gui.Label("<b>敬请期待</b>");
    }
}
