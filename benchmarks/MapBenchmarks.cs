using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Desktop;
using Engine.Desktop.Drawing;
using Engine.Desktop.Text;
using Engine.Testing;
using NewVelk;
using SDL;

namespace Benchmarks;

/// <summary>How fast the level map is drawn while the player drags it through three rooms.</summary>
internal static class MapBenchmarks
{
    private const int Width = 540, Height = 960, Frames = 400, Way = 12;

    public static void Run()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        using var window = new GlWindow("Benchmark", Width, Height, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        using var typesetter = new Typesetter();
        using var game = new GameHost(FirstScene.Settings with { Typesetter = typesetter });
        using var stage = new Stage(window.Gl) { Rehearsal = new() };
        game.Screen.PixelsPerUnit = Width / game.Screen.Width;
        FirstScene.Open();
        while (!MineGameMain.EnterGame) game.Step();
        PlayerControl.I.UnlockLevel(8);
        var hand = new Hand(game);
        while (hand.TryFind("StartBtn") == null) game.Step();
        hand.Click("StartBtn");
        hand.Wait(3);
        game.Drawing += () => stage.Draw(game.Painter.Paint(), 0, Width, Height);
        hand.Wait(0.5f);

        var times = new List<double>(Frames);
        TimeSpan cpu = Environment.CpuUsage.TotalTime;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        Vector2 finger = default;
        while (times.Count < Frames)
        {
            if (times.Count % 100 == 0)
            {
                game.Input.ReportButton(0, false);
                game.Input.ReportMove(finger = new(900, 1500));
            }
            if (times.Count % 100 == 1) game.Input.ReportButton(0, true);
            if (times.Count % 100 > 1) game.Input.ReportMove(finger -= new Vector2(0, Way));
            long start = Stopwatch.GetTimestamp();
            game.Step();
            window.Gl.Finish();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        cpu = Environment.CpuUsage.TotalTime - cpu;
        allocated = (GC.GetAllocatedBytesForCurrentThread() - allocated) / Frames;

        times.Sort();
        Console.WriteLine($"The level map, {Width} x {Height}, dragged to {MapCameraControl.Instance!.Transform.Position.Y:0.0}");
        Console.WriteLine($"  median frame {times[times.Count / 2]:0.0} ms (at most 16), slowest {times[^1]:0.0} ms, {stage.DrawCount} draws, {allocated} bytes allocated");
        Console.WriteLine($"  processor time of a frame, on all cores: {cpu.TotalMilliseconds / times.Count:0.0} ms");
    }
}
