using Engine.Animation;

namespace GameFramework;

/// <summary>Moves the figure on its object on, with the game's time, if it does not move on by itself.</summary>
public sealed class AnimationUpdate : Behaviour
{
    private Skeleton? figure;

    protected override void OnStart() => figure = Get<Skeleton>();

    protected override void OnFrame()
    {
        if (figure.Exists() && !figure.AdvancesItself) figure.Advance(Game.Clock.Delta);
    }
}
