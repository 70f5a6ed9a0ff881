namespace GameFramework;

/// <summary>Stretches an effect sideways with the rectangle in which it stands.</summary>
public sealed class EffectScale : Behaviour
{
    protected override void OnWake()
    {
        if (Transform.Parent is LayoutRect around)
            Transform.LocalScale *= new Vector3(around.Size.X / ScreenShape.DesignWidth, 1, 1);
    }
}
