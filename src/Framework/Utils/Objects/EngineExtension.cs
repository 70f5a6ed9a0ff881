namespace GameFramework;

public static class EngineExtension
{
    public static T GetOrAddComponent<T>(this SceneObject thing) where T : Component, new() => thing.GetOrAdd<T>();
}
