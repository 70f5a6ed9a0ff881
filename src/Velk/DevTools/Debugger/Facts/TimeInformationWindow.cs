namespace NewVelk;

public sealed class TimeInformationWindow : FactsWindow
{
    internal static string DescribeTimeScale(float scale) => scale switch { <= 0 => "Pause", < 1 => "Slower", > 1 => "Faster", _ => "Normal" };

    protected override void DrawScrollableContent()
    {
        Clock clock = Host.Clock;
        Facts("Time Information",
            ("Time Scale", Format($"{clock.Scale} [{DescribeTimeScale(clock.Scale)}]")),
            ("Realtime Since Startup", (float)clock.RealNow),
            ("Time Since Level Load", Unknown),
            ("Time", (float)clock.Now),
            ("Fixed Time", (float)clock.FixedNow),
            ("Unscaled Time", (float)clock.RealNow),
            ("Fixed Unscaled Time", Unknown),
            ("Delta Time", clock.Delta),
            ("Fixed Delta Time", clock.FixedDelta),
            ("Unscaled Delta Time", clock.RealDelta),
            ("Fixed Unscaled Delta Time", Unknown),
            ("Smooth Delta Time", Unknown),
            ("Maximum Delta Time", clock.LongestStep),
            ("Maximum Particle Delta Time", clock.LongestStep),
            ("Frame Count", clock.Frame),
            ("Rendered Frame Count", clock.Frame),
            ("Capture Framerate", 0),
            ("Capture Delta Time", 0),
            ("In Fixed Time Step", false));
    }
}
