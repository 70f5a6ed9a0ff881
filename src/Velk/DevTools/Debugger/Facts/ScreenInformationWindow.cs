using GameFramework;

namespace NewVelk;

public sealed class ScreenInformationWindow : FactsWindow
{
    private const int DefaultDpi = 96, NeverSleeps = -1, SleepsAsTheSystemSays = -2;

    internal static string FormatResolution(Resolution one) => $"{one.Width} x {one.Height} @ {one.RefreshRate}Hz";

    internal static string FormatResolutionList(IEnumerable<Resolution> resolutions) => List(resolutions, FormatResolution);

    internal static string FormatCutouts(IEnumerable<Rect> areas) => List(areas, static area => Write(area));

    /// <param name="seconds">Or -1 and -2, which have a meaning of their own.</param>
    internal static string DescribeSleepTimeout(int seconds) => seconds switch
    {
        SleepsAsTheSystemSays => "System Setting",
        NeverSleeps => "Never Sleep",
        _ => $"{seconds}",
    };

    protected override void DrawScrollableContent()
    {
        Screen screen = Host.Screen;
        Resolution present = new((int)screen.Width, (int)screen.Height, screen.FrameRate);
        Rect[] cutouts = AppSetting.IsBangs ? [new(0, screen.Height - AppSetting.BangsPixel, screen.Width, AppSetting.BangsPixel)] : [];
        Facts("Screen Information",
            ("Current Resolution", FormatResolution(present)),
            ("Screen Width", FormatLength(present.Width)),
            ("Screen Height", FormatLength(present.Height)),
            ("Screen DPI", Format($"{screen.Dpi:F2}")),
            ("Screen Orientation", "Portrait"),
            ("Is Full Screen", false),
            ("Full Screen Mode", "Windowed"),
            ("Sleep Timeout", DescribeSleepTimeout(screen.StaysAwake ? NeverSleeps : SleepsAsTheSystemSays)),
            ("Brightness", Unknown),
            ("Cursor Visible", true),
            ("Cursor Lock State", "None"),
            ("Auto Landscape Left", false),
            ("Auto Landscape Right", false),
            ("Auto Portrait", false),
            ("Auto Portrait Upside Down", false),
            ("Safe Area", screen.SafeArea),
            ("Cutouts", FormatCutouts(cutouts)),
            ("Support Resolutions", FormatResolutionList([present])));
    }

    /// <summary>The game records the screen's density when its modules stand, which is after this page may be open.</summary>
    private static string FormatLength(int pixels)
    {
        if (Utility.Converter.ScreenDpi <= 0) Utility.Converter.ScreenDpi = DefaultDpi;
        float inches = Utility.Converter.GetInchesFromPixels(pixels), centimeters = Utility.Converter.GetCentimetersFromPixels(pixels);
        return Format($"{pixels} px / {inches:F2} in / {centimeters:F2} cm");
    }

    internal readonly record struct Resolution(int Width, int Height, int RefreshRate);
}
