using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Engine.Desktop.Drawing;
using Engine.Desktop.Sound;
using Engine.Desktop.Text;
using GameFramework;
using NewVelk;
using SDL;

namespace Benchmarks;

/// <summary>How much memory the whole program takes, with its sound, where the processor does the drawing.</summary>
internal static class MemoryBenchmarks
{
    private const int Width = 540, Height = 960, MostMegabytes = 350;

    public static void Run()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        using var window = new GlWindow("Benchmark", Width, Height, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        using var typesetter = new Typesetter();
        using var game = new GameHost(FirstScene.Settings with { Typesetter = typesetter, HasWorkers = true });
        using var stage = new Stage(window.Gl) { Rehearsal = new() };
        using var speakers = new Loudspeakers(game);
        game.Screen.PixelsPerUnit = Width / game.Screen.Width;
        game.Drawing += () => stage.Draw(game.Painter.Paint(), 0, Width, Height);
        Console.WriteLine($"Memory of the whole program, {Width} x {Height}");

        FirstScene.Open();
        Until(() => MineGameMain.EnterGame);
        Wait(5);
        Show("after the start");
        for (int level = 1010; level <= 1100; level += 10)
        {
            bool isReady = false;
            LevelShortcut.Take(level, () => isReady = true);
            Until(() => isReady);
            Wait(5);
        }
        Show("after ten levels");
        foreach (string screen in BundleManager.Manifest!.Bundles.Where(static name => name.StartsWith("ui/")))
        {
            SceneObject? built = null;
            bool isBuilt = false;
            GameFrameEntry.GetModule<AssetbundleModule>().SynLoadPrefab(screen[..screen.IndexOf('.')], one => (built, isBuilt) = (one, true));
            Until(() => isBuilt);
            built?.Transform.SetParent(GameFrameEntry.GetModule<UIModule>().UIRoot, false);
            Wait(1);
            built?.Destroy();
        }
        Show("after every screen was open once");

        void Wait(float seconds)
        {
            double end = game.Clock.RealNow + seconds;
            Until(() => game.Clock.RealNow >= end);
        }

        void Until(Func<bool> holds)
        {
            while (!holds())
            {
                long start = Stopwatch.GetTimestamp();
                game.Step();
                double rest = 1000 / 60.0 - Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                if (rest > 0) Thread.Sleep((int)rest);
            }
        }
    }

    private static void Show(string when)
    {
        double megabytes = Environment.WorkingSet / 1e6;
        Console.WriteLine($"  {when}: {megabytes:0} MB (at most {MostMegabytes} MB){(megabytes > MostMegabytes ? "  MISSED" : "")}");
    }
}
