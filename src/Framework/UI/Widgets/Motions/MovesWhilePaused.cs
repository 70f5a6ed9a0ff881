using Engine.Animation;

namespace GameFramework;

/// <summary>Lets the clips of its object and of all below it go on while the game stands still.</summary>
public sealed class MovesWhilePaused : Behaviour
{
    private List<ClipPlayer> players = [];

    protected override void OnWake()
    {
        players = Object.GetAllBelow<ClipPlayer>(includeInactive: true);
        foreach (ClipPlayer player in players) player.AdvancesItself = false;
    }

    protected override void OnFrame()
    {
        foreach (ClipPlayer player in players) player.Advance(Game.Clock.RealDelta * Motion.GameSecondsPerSecond);
    }
}
