using Engine;
using Engine.Desktop;
using Engine.Desktop.Text;
using GameFramework;
using NewVelk;
using SDL;

namespace Benchmarks;

/// <summary>How much memory the whole program takes, in its window and with its sound, where the processor does the drawing.</summary>
internal static class MemoryBenchmarks
{
    private const int MostMegabytes = 350;

    public static void Run()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        using var window = new GameWindow(new() { Title = "Benchmark" });
        using var typesetter = new Typesetter();
        using var game = new GameHost(FirstScene.Settings with { Device = window.Device, Typesetter = typesetter, HasWorkers = true });
        FirstScene.Open();
        window.Open(game);
        Console.WriteLine("Memory of the whole program");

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

        void Until(Func<bool> holds)
        {
            while (!holds())
                if (!window.PlayFrame()) throw new OperationCanceledException("The game was ended.");
        }

        void Wait(float seconds)
        {
            double end = game.Clock.RealNow + seconds;
            Until(() => game.Clock.RealNow >= end);
        }
    }

    private static void Show(string when)
    {
        double megabytes = Environment.WorkingSet / 1e6;
        Console.WriteLine($"  {when}: {megabytes:0} MB (at most {MostMegabytes} MB){(megabytes > MostMegabytes ? "  MISSED" : "")}");
    }
}
