using System.Numerics;
using NewVelk;

namespace Benchmarks;

/// <summary>How fast the level map is drawn while the player drags it through three rooms.</summary>
internal static class MapBenchmarks
{
    private const int Frames = 400, Way = 12;

    public static void Run()
    {
        using var game = new DrawnGame(level: 6);
        Vector2 finger = default;
        game.Measure("The level map, dragged", Frames, frame =>
        {
            if (frame % 100 == 0)
            {
                game.Input.ReportButton(0, false);
                game.Input.ReportMove(finger = new(900, 1500));
            }
            if (frame % 100 == 1) game.Input.ReportButton(0, true);
            if (frame % 100 > 1) game.Input.ReportMove(finger -= new Vector2(0, Way));
        });
    }
}
