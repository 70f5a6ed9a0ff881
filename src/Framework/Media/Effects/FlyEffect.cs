namespace GameFramework;

/// <summary>An effect that flies to a place in the world, its top ahead, and ends there.</summary>
/// <param name="flyTime">Game seconds.</param>
/// <inheritdoc/>
public sealed class FlyEffect(EffectData config, Vector3 position, Vector3 rotation, Vector3 target, float flyTime, Transform? parent, bool autoSorting)
    : BaseEffect(config, position, rotation, parent, autoSorting)
{
    protected override void Play(SceneObject thing)
    {
        PointAlong(thing, target - thing.Transform.Position);
        thing.Transform.MoveTo(target, flyTime).OnDone(End);
    }
}
