using System.Numerics;

namespace NewVelk;

public sealed class InputSummaryInformationWindow : FactsWindow
{
    private static readonly Key[] Keys = Enum.GetValues<Key>();

    protected override void DrawScrollableContent()
    {
        Input input = Host.Input;
        Facts("Input Summary Information",
            ("Back Button Leaves App", false),
            ("Device Orientation", "Portrait"),
            ("Mouse Present", Host.Device.Platform == DevicePlatform.Desktop),
            ("Mouse Position", new Vector3(input.Pointer, 0)),
            ("Mouse Scroll Delta", new Vector2(0, input.Wheel)),
            ("Any Key", input.IsDown() || Array.Exists(Keys, input.IsDown)),
            ("Any Key Down", input.WasPressed() || Array.Exists(Keys, input.WasPressed)),
            ("Input String", string.Concat(input.Typed.Select(static key => key.Text))),
            ("IME Is Selected", false),
            ("IME Composition Mode", "Auto"),
            ("Compensate Sensors", false),
            ("Composition Cursor Position", input.WritingAt?.Min ?? Vector2.Zero),
            ("Composition String", ""));
    }
}
