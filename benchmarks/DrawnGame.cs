using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Engine.Desktop.Drawing;
using Engine.Desktop.Text;
using Engine.Testing;
using NewVelk;
using SDL;

namespace Benchmarks;

/// <summary>The whole game in a hidden window, at its map, to see how fast its frames are drawn.</summary>
internal sealed class DrawnGame : IDisposable
{
    private const int Width = 540, Height = 960;

    private readonly GlWindow window;
    private readonly Typesetter typesetter = new();
    private readonly GameHost game;
    private readonly Stage stage;

    /// <param name="level">The player's present level.</param>
    public DrawnGame(int level)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        window = new GlWindow("Benchmark", Width, Height, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        game = new GameHost(FirstScene.Settings with { Typesetter = typesetter });
        stage = new Stage(window.Gl) { Rehearsal = new() };
        game.Screen.PixelsPerUnit = Width / game.Screen.Width;
        FirstScene.Open();
        while (!MineGameMain.EnterGame) game.Step();
        PlayerControl.I.UnlockLevel(level);
        Hand = new Hand(game);
        while (Hand.TryFind("StartBtn") == null) game.Step();
        Hand.Click("StartBtn");
        Hand.Wait(3);
        game.Drawing += () => stage.Draw(game.Painter.Paint(), 0, Width, Height);
        Hand.Wait(0.5f);
    }

    public Hand Hand { get; }

    public Input Input => game.Input;

    public void Dispose()
    {
        stage.Dispose();
        game.Dispose();
        typesetter.Dispose();
        window.Dispose();
    }

    /// <summary>Draws frames, and tells how long they took.</summary>
    /// <param name="before">Moves the player's hand before each of them.</param>
    public void Measure(string what, int frames, Action<int>? before = null)
    {
        var times = new List<double>(frames);
        TimeSpan cpu = Environment.CpuUsage.TotalTime;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        while (times.Count < frames)
        {
            before?.Invoke(times.Count);
            long start = Stopwatch.GetTimestamp();
            game.Step();
            window.Gl.Finish();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        cpu = Environment.CpuUsage.TotalTime - cpu;
        allocated = (GC.GetAllocatedBytesForCurrentThread() - allocated) / frames;

        times.Sort();
        Console.WriteLine($"{what}, {Width} x {Height}");
        Console.WriteLine($"  median frame {times[times.Count / 2]:0.0} ms (at most 16), slowest {times[^1]:0.0} ms, {stage.DrawCount} draws, {allocated} bytes allocated");
        Console.WriteLine($"  processor time of a frame, on all cores: {cpu.TotalMilliseconds / times.Count:0.0} ms");
    }
}
