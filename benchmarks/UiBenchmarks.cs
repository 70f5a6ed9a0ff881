using BenchmarkDotNet.Attributes;
using Engine;
using Engine.Rendering;
using Engine.UI;

namespace Benchmarks;

/// <summary>What screens cost while nothing happens, and when one opens.</summary>
[MinColumn]
public class UiBenchmarks
{
    private GameHost game = null!;
    private LayoutRect root = null!;

    [GlobalSetup]
    public void Open()
    {
        game = new();
        var canvas = new SceneObject("canvas", null, layout: true).Add<Canvas>();
        canvas.Add<HitTester>();
        root = canvas.Layout;
        for (int i = 0; i < 3; i++) BuildScreen();
        for (int i = 0; i < 500; i++) new SceneObject("behaviour").Add<Idle>();
        game.Input.ReportMove(new(540, 960));
        for (int i = 0; i < 10; i++) Frame();
    }

    [GlobalCleanup]
    public void Close() => game.Dispose();

    /// <summary>500 behaviours and 300 graphics of which none changes, up to the list of what is to be drawn.</summary>
    [Benchmark(Description = "A frame in which nothing changes (at most 300 us, 0 B)")]
    public int Frame()
    {
        game.Step();
        return game.Painter.Paint().Views.Count;
    }

    /// <summary>A screen of 200 objects is built, laid out, meshed, drawn and destroyed.</summary>
    [Benchmark(Description = "A frame in which a screen opens (at most 3 ms)")]
    public int Screen()
    {
        game.Enter();
        SceneObject screen = BuildScreen();
        int views = Frame();
        screen.Destroy();
        return views;
    }

    /// <summary>50 rows of a button with picture, name and count, in a list under a clip.</summary>
    private SceneObject BuildScreen()
    {
        var screen = new SceneObject("screen", root, layout: true, active: false);
        screen.Layout.Fill();
        screen.Add<ClipArea>();
        screen.Add<VerticalLayout>();
        for (int i = 0; i < 50; i++)
        {
            var row = new SceneObject("row", screen.Transform, layout: true);
            row.Layout.SizeDelta = new(900, 120);
            row.Add<Button>();
            for (int part = 0; part < 3; part++)
            {
                var child = new SceneObject("part", row.Transform, layout: true);
                child.Layout.AnchoredPosition = new(300 * part - 300, 0);
                if (part == 0) child.Add<Image>();
                else if (part == 1) child.Add<Label>().Text = "A name of some length";
            }
        }
        screen.Active = true;
        return screen;
    }

    private sealed class Idle : Behaviour;
}
