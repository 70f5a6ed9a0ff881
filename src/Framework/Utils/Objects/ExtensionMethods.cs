namespace GameFramework;

public static class ExtensionMethods
{
    /// <summary>Puts it into the middle of the world, unturned and in its own size.</summary>
    public static void ResetTransformation(this Transform transform) =>
        (transform.Position, transform.LocalRotation, transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);

    /// <summary>Shows or hides an object by its size: it stays active and goes on working.</summary>
    public static void SetVisible(this SceneObject thing, bool visible)
    {
        thing.Active = true;
        thing.Transform.LocalScale = visible ? Vector3.One : Vector3.Zero;
    }

    public static bool IsVisible(this SceneObject thing) => thing.Transform.LocalScale != Vector3.Zero;
}
