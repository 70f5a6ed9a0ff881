namespace GameFramework;

public static class Helper
{
    /// <summary>A component on a new object of its own, which bears the component's name.</summary>
    public static T CreateHelper<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();
}
