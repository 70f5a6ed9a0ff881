using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Engine.Desktop.Drawing;
using Engine.Desktop.Text;
using GameFramework;
using NewVelk;
using SDL;

namespace Benchmarks;

/// <summary>How fast a play screen is drawn: the fullest table of all levels, with all that stands round it, after the break.</summary>
internal static class DrawingBenchmarks
{
    private const int Width = 540, Height = 960, Frames = 400;

    /// <summary>In so many the heart beats twice.</summary>
    private const int StillFrames = 360;

    /// <summary>The level with the most balls.</summary>
    private const int Level = 1100;

    public static void Run()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        using var window = new GlWindow("Benchmark", Width, Height, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        using var typesetter = new Typesetter();
        using var game = new GameHost(FirstScene.Settings with { Typesetter = typesetter, HasWorkers = true });
        using var stage = new Stage(window.Gl) { Rehearsal = new() };
        game.Screen.PixelsPerUnit = Width / game.Screen.Width;
        game.Drawing += () => stage.Draw(game.Painter.Paint(), 0, Width, Height);
        double entering = EnterLevel(game);

        for (int frame = 0; frame < 300; frame++) game.Step(); // until the code is compiled for good
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < StillFrames; frame++) game.Step();
        allocated = (GC.GetAllocatedBytesForCurrentThread() - allocated) / StillFrames;

        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.IsPlaying, true);
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.HitBall, 1f);
        var times = new List<double>(Frames);
        TimeSpan cpu = Environment.CpuUsage.TotalTime;
        long rolling = GC.GetAllocatedBytesForCurrentThread();
        while (times.Count < Frames)
        {
            long start = Stopwatch.GetTimestamp();
            game.Step();
            window.Gl.Finish();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        cpu = Environment.CpuUsage.TotalTime - cpu;
        rolling = (GC.GetAllocatedBytesForCurrentThread() - rolling) / Frames;

        times.Sort();
        Console.WriteLine($"Drawing {Width} x {Height} on {window.Gl.GetStringS(Silk.NET.OpenGL.StringName.Renderer)}");
        Show("from the press on play to a table that can be aimed at", entering, 1000, "ms");
        Show("median frame", times[times.Count / 2], 16, "ms");
        Show("slowest frame", times[^1], 50, "ms");
        Show("draws", stage.DrawCount, 60, "");
        Show("allocated in a still frame, shared out from the heart that beats now and then", allocated, 10, "bytes");
        Show("allocated in a frame of a break, with its effects", rolling, 500, "bytes");
        Console.WriteLine($"  processor time of a frame, on all cores: {cpu.TotalMilliseconds / times.Count:0.0} ms");
        Show("first picture of the game, from the start of its process to the end of that", FirstPicture(), 1500, "ms");

        static void Show(string what, double value, double goal, string unit) =>
            Console.WriteLine($"  {what}: {value:0.#} {unit} (at most {goal} {unit}){(value > goal ? "  MISSED" : "")}");
    }

    /// <summary>The best of a few runs: the first one may have to read the program from a disk.</summary>
    private static double FirstPicture()
    {
        double best = double.PositiveInfinity;
        for (int run = 0; run < 5; run++)
        {
            string data = Directory.CreateTempSubdirectory("first-").FullName;
            long start = Stopwatch.GetTimestamp();
            using Process game = Process.Start(new ProcessStartInfo("dotnet", [typeof(Velk.Desktop.Options).Assembly.Location, "--frames", "1"])
            {
                RedirectStandardOutput = true,
                Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["SDL_AUDIO_DRIVER"] = "dummy", ["VELK_DATA"] = data },
            })!;
            game.StandardOutput.ReadToEnd();
            game.WaitForExit();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Directory.Delete(data, recursive: true);
            if (game.ExitCode != 0) throw new InvalidOperationException("The game did not come up.");
        }
        return best;
    }

    /// <returns>How long it took, in milliseconds, at the pace of a window.</returns>
    private static double EnterLevel(GameHost game)
    {
        FirstScene.Open();
        Until(() => MineGameMain.EnterGame);
        for (int frame = 0; frame < 60; frame++) game.Step();
        bool isReady = false;
        long start = Stopwatch.GetTimestamp();
        LevelShortcut.Take(Level, () => isReady = true);
        Until(() => isReady);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;

        void Until(Func<bool> holds)
        {
            while (!holds())
            {
                long frame = Stopwatch.GetTimestamp();
                game.Step();
                double rest = 1000 / 60.0 - Stopwatch.GetElapsedTime(frame).TotalMilliseconds;
                if (rest > 0) Thread.Sleep((int)rest);
            }
        }
    }
}
