using NewVelk;
using NewVelk.UI.MainMenu;

namespace Benchmarks;

/// <summary>How fast a box is drawn in its brightest moments: while it opens, and when a cue has been won.</summary>
internal static class BoxBenchmarks
{
    private const int Level = 1010;

    public static void Run()
    {
        using var game = new DrawnGame(level: 10);
        GameModule.UI.Close<SharePanelUI>();
        GameModule.Data.UnlockLevel(11);
        PlayerControl.I.LastLevel = Level;
        GameModule.UI.Show<BoxUI>(false);
        game.Hand.Wait(2);
        game.Hand.Click("BoxBtn");
        game.Measure("A box opens", 120);
        game.Hand.Wait(3);
        game.Measure("A cue is won", 120);
    }
}
