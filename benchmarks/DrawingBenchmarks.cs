using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Desktop;
using Engine.Desktop.Drawing;
using Engine.Desktop.Text;
using Engine.Rendering;
using Engine.UI;
using SDL;
using Velk.Desktop.Demo;

namespace Benchmarks;

/// <summary>How fast a full play screen is drawn: a table with 16 balls in motion and everything that stands round it.</summary>
internal static class DrawingBenchmarks
{
    private const int Width = 540, Height = 960, Frames = 400;

    public static void Run()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        using var window = new GlWindow("Benchmark", Width, Height, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        using var typesetter = new Typesetter();
        using var game = new GameHost(new() { Typesetter = typesetter });
        using var stage = new Stage(window.Gl) { Rehearsal = new() };
        game.Screen.PixelsPerUnit = Width / game.Screen.Width;
        DemoTable.Build(game);
        AddHud(game);
        game.Drawing += () => stage.Draw(game.Painter.Paint(), 0, Width, Height);

        for (int frame = 0; frame < 300; frame++) game.Step(); // until the code is compiled for good
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < 60; frame++) game.Step();
        allocated = (GC.GetAllocatedBytesForCurrentThread() - allocated) / 60;

        game.Scenes.Find("Ball 0")!.Need<DemoBall>().Strike(new(20, 0, 0.5f));
        var times = new List<double>(Frames);
        TimeSpan cpu = Environment.CpuUsage.TotalTime;
        while (times.Count < Frames)
        {
            long start = Stopwatch.GetTimestamp();
            game.Step();
            window.Gl.Finish();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        cpu = Environment.CpuUsage.TotalTime - cpu;

        times.Sort();
        Console.WriteLine($"Drawing {Width} x {Height} on {window.Gl.GetStringS(Silk.NET.OpenGL.StringName.Renderer)}");
        Show("median frame", times[times.Count / 2], 16, "ms");
        Show("slowest frame", times[^1], 50, "ms");
        Show("draws", stage.DrawCount, 60, "");
        Show("allocated in a still frame", allocated, 0, "bytes");
        Console.WriteLine($"  processor time of a frame, on all cores: {cpu.TotalMilliseconds / times.Count:0.0} ms");

        static void Show(string what, double value, double goal, string unit) =>
            Console.WriteLine($"  {what}: {value:0.#} {unit} (at most {goal} {unit}){(value > goal ? "  MISSED" : "")}");
    }

    /// <summary>As many widgets as the play screen has, from pictures and texts in turn.</summary>
    private static void AddHud(GameHost game)
    {
        var root = new SceneObject("HUD", layout: true);
        root.Add<Canvas>().SortingOrder = 100;
        var pictures = Enumerable.Range(0, 5).Select(i => new Sprite(Plate(i)) { Border = new(20, 20, 20, 20) }).ToArray();
        for (int i = 0; i < 40; i++)
        {
            var place = new Vector2(i % 8 * 130 - 455, (i / 8 < 2 ? 870 : -600) - i / 8 * 70);
            Add<Image>("Plate", place, new(120, 64)).Sprite = pictures[i % pictures.Length];
            Label label = Add<Label>("Text", place, new(120, 64));
            (label.Text, label.Size) = ($"LV.{i}", 34);
        }

        T Add<T>(string name, Vector2 place, Vector2 size) where T : Component, new()
        {
            var widget = new SceneObject(name, root.Transform, layout: true);
            (widget.Layout.AnchoredPosition, widget.Layout.SizeDelta) = (place, size);
            return widget.Add<T>();
        }

        static Texture Plate(int number)
        {
            var texture = new Texture(256, 256);
            for (int i = 0; i < texture.Pixels.Length; i += 4) BitConverter.TryWriteBytes(texture.Pixels[i..], new Color(0.1f, 0.2f + number * 0.1f, 0.3f).Packed);
            return texture;
        }
    }
}
