using Engine.Animation;

namespace GameFramework;

/// <summary>Plays an animation of the figure on its object again and again, with real seconds between the starts.</summary>
public sealed class LoveBreathe : Behaviour
{
    public string AniName = "Tarvolin_Effect_aixin";
    public float CD = 3;

    private Skeleton? figure;
    private float elapsed;

    protected override void OnStart() => figure = Get<Skeleton>();

    protected override void OnFrame()
    {
        elapsed += Game.Clock.RealDelta;
        if (elapsed < CD) return;
        elapsed = 0;
        figure?.SetAnimation(0, AniName, loop: false);
    }
}
