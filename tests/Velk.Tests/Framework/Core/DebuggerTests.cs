using GameFramework;

namespace Velk.Tests.Framework;

public sealed class DebuggerTests
{
    private readonly DebuggerManager debugger = new();
    private readonly List<string> told = [];

    [Fact]
    public void Pages_lie_in_groups_and_only_the_selected_one_is_updated()
    {
        foreach (string path in (string[])["Console", "Information/System", "Information/Screen", "odd/"]) debugger.RegisterDebuggerWindow(path, new Page(path, told), 7);
        var group = (IDebuggerWindowGroup)debugger.GetDebuggerWindow("Information")!;
        Assert.Equal(["Console", "Information", "odd/"], debugger.DebuggerWindowRoot.GetDebuggerWindowNames());
        Assert.Equal(["System", "Screen"], group.GetDebuggerWindowNames());
        Assert.True(debugger.SelectDebuggerWindow("Information/Screen"));
        Assert.False(debugger.SelectDebuggerWindow("Information/Nothing") || debugger.SelectDebuggerWindow("Console/Nothing"));
        told.Clear();
        debugger.Update(1, 1);
        debugger.ActiveWindow = true;
        debugger.Update(1, 1);
        Assert.Null(debugger.GetDebuggerWindow("Console/System"));
        Assert.True(debugger.UnregisterDebuggerWindow("Information/System"));
        Assert.False(debugger.UnregisterDebuggerWindow("Information/System"));
        Assert.Null(group.SelectedWindow);
        debugger.Shutdown();
        Assert.Equal(["Information/Screen update", "Information/System shutdown", "Console shutdown", "Information/Screen shutdown", "odd/ shutdown"], told);
        Assert.Equal((0, false), (debugger.DebuggerWindowRoot.DebuggerWindowCount, debugger.ActiveWindow));
    }

    [Theory]
    [InlineData("", "Path is invalid.")]
    [InlineData("a", "Debugger window has been registered.")]
    [InlineData("a/b", "Debugger window has been registered, can not create debugger window group.")]
    [InlineData("b", "Debugger window is invalid.")]
    public void A_mistake_is_named(string path, string text)
    {
        debugger.RegisterDebuggerWindow("a", new Page("a", told));
        IDebuggerWindow? page = path == "b" ? null : new Page(path, told);
        Assert.Equal(text, Assert.Throws<GameFrameworkException>(() => debugger.RegisterDebuggerWindow(path, page!)).Message);
    }

    private sealed class Page(string name, List<string> told) : IDebuggerWindow
    {
        public void Initialize(object[] args) => told.Add($"{name} init {args.Length}");
        public void Shutdown() => told.Add($"{name} shutdown");
        public void OnEnter() => told.Add($"{name} enter");
        public void OnLeave() => told.Add($"{name} leave");
        public void OnUpdate(float elapse, float realElapse) => told.Add($"{name} update");
        public void OnDraw() { }
    }
}
