using System.Numerics;

namespace NewVelk;

/// <summary>How finely the game is drawn: there is one level, without shadows or other costly effects.</summary>
public sealed class QualityInformationWindow : FactsWindow
{
    private static readonly string[] Levels = ["Standard"];

    private bool appliesExpensiveChanges;

    protected override void DrawScrollableContent()
    {
        Gui.Label("<b>Quality Level</b>");
        using (Gui.Box())
        {
            DrawRow("Current Quality Level", Levels[0]);
            appliesExpensiveChanges = Gui.Toggle(appliesExpensiveChanges, "Apply expensive changes on quality level change.");
            Gui.Choice(0, Levels, perLine: 3);
        }
        Facts("Rendering Information",
            ("Active Color Space", "Gamma"),
            ("Desired Color Space", "Gamma"),
            ("Max Queued Frames", 0),
            ("Pixel Light Count", 0),
            ("Master Texture Limit", 0),
            ("Anisotropic Filtering", "Disable"),
            ("Anti Aliasing", 0),
            ("Soft Particles", false),
            ("Soft Vegetation", false),
            ("Realtime Reflection Probes", false),
            ("Billboards Face Camera Position", false),
            ("Resolution Scaling Fixed DPI Factor", 1),
            ("Texture Streaming Enabled", false),
            ("Texture Streaming Add All Cameras", false),
            ("Texture Streaming Memory Budget", 0),
            ("Texture Streaming Renderers Per Frame", 0),
            ("Texture Streaming Max Level Reduction", 0),
            ("Texture Streaming Max File IO Requests", 0));
        Facts("Shadows Information",
            ("Shadowmask Mode", "Disable"),
            ("Shadow Quality", "Disable"),
            ("Shadow Resolution", "Disable"),
            ("Shadow Projection", "Disable"),
            ("Shadow Distance", 0),
            ("Shadow Near Plane Offset", 0),
            ("Shadow Cascades", 0),
            ("Shadow Cascade 2 Split", 0),
            ("Shadow Cascade 4 Split", Vector3.Zero));
        Facts("Other Information",
            ("Skin Weights", "None"),
            ("VSync Count", 1),
            ("LOD Bias", 0),
            ("Maximum LOD Level", 0),
            ("Particle Raycast Budget", 0),
            ("Async Upload Time Slice", "0 ms"),
            ("Async Upload Buffer Size", "0 MB"),
            ("Async Upload Persistent Buffer", false));
    }
}
