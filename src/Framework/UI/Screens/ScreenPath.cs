namespace GameFramework;

internal static class ScreenPath
{
    /// <summary>Where the template of a class lies: the last part of its namespace and its name, such as "MainMenu/PauseUI".</summary>
    public static string Of(Type type) => $"{type.Namespace?.Split('.')[^1]}/{type.Name}";
}
