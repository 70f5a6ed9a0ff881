using Engine.Effects;

namespace GameFramework;

/// <summary>Shrinks the effects below its object, also those that are switched off, on screens taller than the usual one.</summary>
public sealed class UIParticleScale : Behaviour
{
    private readonly List<(Transform Transform, Vector3 BeginScale)> entries = [];

    /// <summary>Gives every effect the size for a screen, whatever size it had before.</summary>
    /// <param name="designAspect">Width by height of the screen for which the effects were made.</param>
    public void ExecuteParticleScale(float designAspect, float screenAspect)
    {
        float share = ScreenShape.Share(designAspect, screenAspect);
        foreach ((Transform transform, Vector3 beginScale) in entries)
            if (transform.Object.Exists()) transform.LocalScale = beginScale * share;
    }

    protected override void OnWake()
    {
        foreach (EffectPlayer effect in Object.GetAllBelow<EffectPlayer>(includeInactive: true))
            entries.Add((effect.Transform, effect.Transform.LocalScale));
    }

    protected override void OnStart() => ExecuteParticleScale(ScreenShape.DesignAspect, ScreenShape.Aspect);
}
