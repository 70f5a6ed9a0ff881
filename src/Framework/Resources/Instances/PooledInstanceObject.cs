namespace GameFramework;

/// <summary>A scene object in a pool: hidden under the pool's root while free, shown where it was while in use.</summary>
/// <param name="asset">The template it came from, if that is to be known.</param>
public sealed class PooledInstanceObject(string name, object? asset, SceneObject target, Transform? root) : ObjectBase(name, target)
{
    private Transform? savedParent;

    public override void OnSpawn()
    {
        if (!target.Exists()) return;
        if (savedParent?.Object.Exists() == true) target.Transform.SetParent(savedParent, keepWorldPose: false);
        target.Active = true;
    }

    public override void OnUnspawn()
    {
        if (!target.Exists()) return;
        savedParent = target.Transform.Parent;
        target.Active = false;
        target.Transform.SetParent(root, keepWorldPose: false);
    }

    public override void Release() => UIFormHelper.ReleaseUIForm(asset, target);
}
