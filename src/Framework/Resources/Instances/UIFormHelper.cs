namespace GameFramework;

/// <summary>Makes and destroys the scene objects of a pool.</summary>
public static class UIFormHelper
{
    public static SceneObject InstantiateUIForm(SceneObject asset) => GlobalEngineAPI.Instantiate(asset);

    /// <param name="asset">What the instance was made from; it stays.</param>
    public static void ReleaseUIForm(object? asset, SceneObject? instance) => GlobalEngineAPI.Destroy(instance);
}
