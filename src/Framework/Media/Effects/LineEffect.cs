namespace GameFramework;

/// <summary>An effect that stretches from one place in the world to another.</summary>
/// <inheritdoc/>
public sealed class LineEffect(EffectData config, Vector3 position, Vector3 rotation, Vector3 start, Vector3 end, Transform? parent, bool autoSorting)
    : BaseEffect(config, position, rotation, parent, autoSorting)
{
    /// <summary>How far its template reaches upwards, in units of the canvas.</summary>
    private const float TemplateLength = 256;

    protected override void Play(SceneObject thing)
    {
        var effects = GameFrameEntry.GetModule<EffectModule>();
        float length = Vector2.Distance(effects.WorldToRectLocalPoint(start), effects.WorldToRectLocalPoint(end));
        PointAlong(thing, end - start);
        thing.Transform.LocalScale = thing.Transform.LocalScale with { Y = length / TemplateLength };
        thing.Transform.Position = start;
        base.Play(thing);
    }
}
