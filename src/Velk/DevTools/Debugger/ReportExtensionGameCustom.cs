using Engine.UI;
using GameFramework;

namespace NewVelk;

/// <summary>A log viewer that the platform brings along; a desktop has none.</summary>
public interface ILogViewer
{
    bool IsShown { get; }
}

/// <summary>Test functions that show within the platform's own log viewer. They go with the game.</summary>
public sealed class ReportExtensionGameCustom : Behaviour
{
    private static readonly PerGame<ReportExtensionGameCustom?> page = new();

    private readonly TestFunctions functions = new();
    private Gui gui = null!;

    /// <summary>Null where there is no such viewer.</summary>
    public static ReportExtensionGameCustom? I => page.Value.OrNull() ?? (page.Value = Open());

    /// <summary>Whether the viewer has them on its screen. It is the viewer who says so.</summary>
    public bool isUse { get; set; }

    public static void AddFunction(string name, Action<string> function) => I?.functions.Add(name, function);

    public static void SetFunName(Action<string> function, string newName) => I?.functions.Rename(function, newName);

    protected override void OnWake()
    {
        gui = new SceneObject("TestFunctions", Transform, layout: true).Add<Gui>();
        gui.Page = Draw;
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.ExitGame, OnExitGame);
    }

    protected override void OnDestroy()
    {
        gui.Object.Destroy();
        MsgDispatcher.RemoveEventListener(GameFramework.GlobalEventType.ExitGame, OnExitGame);
    }

    private static ReportExtensionGameCustom? Open() =>
        Host.Scenes.FindComponent<ILogViewer>() is Component viewer ? viewer.Add<ReportExtensionGameCustom>() : null;

    private void OnExitGame(object[] args) => Destroy();

    private void Draw()
    {
        isUse &= Need<ILogViewer>().IsShown;
        if (!isUse) return;
        using var ground = gui.Box();
        functions.Draw(gui);
    }
}
