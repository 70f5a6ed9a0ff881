using System.Collections;
using Engine.Templates;
using Engine.UI;
using GameFramework;
using Velk.Sdk;

namespace NewVelk;

/// <summary>
/// The way to the testers' panel, which players never see: it shows the panel as soon as the debugger is switched on, and again
/// whenever the tester makes his gesture. Its small form can be dragged, and is found again where it was left.
/// </summary>
public sealed class DebugUIShowControl : Behaviour, IPotentialDrag, IDrag, IEndDrag
{
    /// <summary>Keeps whether the tester has chosen test mode: 1 or 0.</summary>
    public const string AppTestModeKey = "AppTestModeValue";

    private const string KeyX = "GM.positionx", KeyY = "GM.positiony";
    private const int NoChoice = -1;

    private const float SecondsAtStart = 1, SecondsAfterGesture = 0.25f;

    private static readonly PerGame<DebugUIShowControl?> instance = new();

    private SceneObject content = null!;
    private LayoutRect miniPanel = null!;
    private Vector2? grip;
    private Routine? coming;

    /// <summary>Builds the panel, hidden, once for a run of the game; and restores test mode.</summary>
    public static void Init()
    {
        int testMode = Host.Preferences.GetInt(AppTestModeKey, NoChoice);
        if (testMode != NoChoice) SDKToolManager.Instance.SetAppDebugStatic(testMode);
        if (instance.Value.Exists()) return;
        string template = Host.Screen.Height < Host.Screen.Width ? "GM_LandScape" : "GM";
        instance.Value = Host.Assets.Resource<Template>(template)!.Build(GameModule.UI.canvas.Transform).Need<DebugUIShowControl>();
    }

    public void ShowContent(bool isShown)
    {
        content.Active = isShown;
        if (isShown) content.Need<DebugSettingsController>().OnOpen();
    }

    protected override void OnWake()
    {
        (content, miniPanel) = (Transform.Find("Content")!.Object, (LayoutRect)Transform.Find("Content/MiniPanel")!);
        content.Active = false;
        MsgDispatcher.AddEventListener(GameFramework.GlobalEventType.AppChangeTestMode, OnAppChangeTestMode);
        Preferences stored = Game.Preferences;
        Place(new(stored.GetFloat(KeyX, miniPanel.LocalPosition.X), stored.GetFloat(KeyY, miniPanel.LocalPosition.Y)));
        ShowLater(SecondsAtStart);
    }

    protected override void OnDestroy() =>
        MsgDispatcher.RemoveEventListener(GameFramework.GlobalEventType.AppChangeTestMode, OnAppChangeTestMode);

    void IPotentialDrag.OnPotentialDrag(PointerEvent pointer)
    {
        bool isOnForm = miniPanel.TryToLocal(pointer.Position, pointer.Camera, out Vector2 point) && pointer.Hovered == miniPanel.Object;
        grip = isOnForm ? point : null;
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (grip is { } held && content.Layout.TryToLocal(pointer.Position, pointer.Camera, out Vector2 point)) Place(point - held);
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        grip = null;
        Game.Preferences.Set(KeyX, miniPanel.LocalPosition.X);
        Game.Preferences.Set(KeyY, miniPanel.LocalPosition.Y);
        Game.Preferences.Save();
    }

    /// <summary>Moves the small form, as far as it stays on the screen.</summary>
    private void Place(Vector2 place)
    {
        Rect room = content.Layout.Rect, form = miniPanel.Rect;
        miniPanel.LocalPosition = new(Vector2.Clamp(place, room.Min - form.Min, room.Max - form.Max), 0);
    }

    private void OnAppChangeTestMode(object[] args) => ShowLater(SecondsAfterGesture);

    /// <summary>Shows the panel after so many seconds, or when the device has allowed the debugger to open, if that is later.</summary>
    private void ShowLater(float seconds)
    {
        coming?.Stop();
        coming = StartRoutine(Show());

        IEnumerator Show()
        {
            yield return Wait.RealSeconds(seconds);
            while (DebuggerSystem.I is not { ActiveWindow: true }) yield return Wait.Frame;
            ShowContent(true);
        }
    }
}
