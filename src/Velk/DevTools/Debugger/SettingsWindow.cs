using System.Numerics;

namespace NewVelk;

/// <summary>The page that sizes the debugger. The layout lasts until the next run.</summary>
public sealed class SettingsWindow : ScrollableDebuggerWindowBase
{
    private const float SmallestSide = 100, Margin = 20, NameWidth = 76, ButtonWidth = 42;

    private static readonly string[] Scales = ["0.5x", "1.0x", "1.5x", "2.0x", "2.5x", "3.0x", "3.5x", "4.0x"];

    private static readonly (string Key, Func<DebuggerSystem, float> Read, Action<DebuggerSystem, float> Write)[] Kept =
    [
        ("Debugger.Icon.X", static host => host.IconRect.X, static (host, x) => host.IconRect = host.IconRect with { X = x }),
        ("Debugger.Icon.Y", static host => host.IconRect.Y, static (host, y) => host.IconRect = host.IconRect with { Y = y }),
        ("Debugger.Window.X", static host => host.WindowRect.X, static (host, x) => host.WindowRect = host.WindowRect with { X = x }),
        ("Debugger.Window.Y", static host => host.WindowRect.Y, static (host, y) => host.WindowRect = host.WindowRect with { Y = y }),
        ("Debugger.Window.Width", static host => host.WindowRect.Width, static (host, width) => host.WindowRect = host.WindowRect with { Width = width }),
        ("Debugger.Window.Height", static host => host.WindowRect.Height, static (host, height) => host.WindowRect = host.WindowRect with { Height = height }),
        ("Debugger.Window.Scale", static host => host.WindowScale, static (host, scale) => host.WindowScale = scale),
    ];

    private readonly float[] kept = new float[Kept.Length];

    /// <summary>What the hand is changing: it takes effect when let go, for the sliders would move away from under the hand.</summary>
    private (Vector2 Size, float Scale)? held;

    private static DebuggerSystem Debugger => DebuggerSystem.I!;

    /// <summary>Gives the debugger the layout of the last run.</summary>
    public override void Initialize(object[] args)
    {
        for (int i = 0; i < Kept.Length; i++)
            Kept[i].Write(Debugger, kept[i] = Host.Preferences.GetFloat(Kept[i].Key, Kept[i].Read(Debugger)));
        Log.Info($"{Debugger.WindowRect}");
    }

    /// <summary>Stores what has changed since the last frame, whichever page shows: the windows are dragged on all of them.</summary>
    public void Keep()
    {
        for (int i = 0; i < Kept.Length; i++)
        {
            float value = Kept[i].Read(Debugger);
            if (value != kept[i]) Host.Preferences.Set(Kept[i].Key, kept[i] = value);
        }
    }

    protected override void DrawScrollableContent()
    {
        Gui.Label("<b>Window Settings</b>");
        using var box = Gui.Box();
        using (Gui.Row())
        {
            Gui.Label("Position:", NameWidth);
            Gui.Label("Drag window caption to move position.");
        }
        DrawSizes();
        float halves = Debugger.WindowScale * 2;
        int present = float.IsInteger(halves) ? (int)halves - 1 : -1, chosen = Gui.Choice(present, Scales);
        if (chosen != present) Debugger.WindowScale = (chosen + 1) / 2f;
        if (Gui.Button("Reset Layout")) Debugger.ResetLayout();
    }

    private void DrawSizes()
    {
        Vector2 room = Debugger.Room - new Vector2(Margin);
        (Vector2 size, float scale) = held ?? (Debugger.WindowRect.Size, Debugger.WindowScale);
        size.X = DrawSlider("Width:", size.X, 1, SmallestSide, room.X);
        size.Y = DrawSlider("Height:", size.Y, 1, SmallestSide, room.Y);
        scale = DrawSlider("Scale:", scale, 0.01f, DebuggerSystem.SmallestScale, DebuggerSystem.LargestScale);
        held = Host.Input.IsDown() ? (size, scale) : null;
        if (held != null) return;
        Debugger.WindowRect = Debugger.WindowRect with { Width = size.X, Height = size.Y };
        Debugger.WindowScale = scale;
    }

    private static float DrawSlider(string name, float value, float step, float min, float max)
    {
        using var row = Gui.Row();
        Gui.Label(name, NameWidth);
        if (Gui.HoldButton("-", ButtonWidth)) value -= step;
        value = Gui.Slider(Math.Clamp(value, min, max), min, max);
        if (Gui.HoldButton("+", ButtonWidth)) value += step;
        return Math.Clamp(value, min, max);
    }
}
