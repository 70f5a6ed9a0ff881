namespace NewVelk;

public sealed class InputTouchInformationWindow : FactsWindow
{
    /// <summary>Place, movement, the place once more, for nothing changes it on its way, the pressure, which is always full, and the phase.</summary>
    internal static string FormatTouch(Touch touch)
    {
        string place = Write(touch.Position), phase = touch.Phase == TouchPhase.Still ? "Stationary" : $"{touch.Phase}";
        return $"{place}, {Write(touch.Movement)}, {place}, 1, {phase}";
    }

    internal static string FormatTouchList(IEnumerable<Touch> touches) => List(touches, FormatTouch);

    protected override void DrawScrollableContent()
    {
        IReadOnlyList<Touch> touches = Host.Input.Touches;
        Facts("Input Touch Information",
            ("Touch Supported", true),
            ("Touch Pressure Supported", false),
            ("Stylus Touch Supported", false),
            ("Simulate Mouse With Touches", true),
            ("Multi Touch Enabled", true),
            ("Touch Count", touches.Count),
            ("Touches", FormatTouchList(touches)));
    }
}
