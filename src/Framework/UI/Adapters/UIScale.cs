namespace GameFramework;

/// <summary>Enlarges an object by as much as the screen's shape differs from the design's.</summary>
public sealed class UIScale : Behaviour
{
    public float designAspect = 0.5625f;
    public float factor = 1;

    protected override void OnStart()
    {
        designAspect = factor * designAspect / (Game.Screen.Width / Game.Screen.Height);
        Transform.LocalScale = new(Math.Max(designAspect, 1 / designAspect));
    }
}
