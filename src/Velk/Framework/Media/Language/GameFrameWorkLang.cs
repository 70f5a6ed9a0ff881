namespace GameFramework;

/// <summary>The framework's own messages; so far every text is its key.</summary>
public static class GameFrameWorkLang
{
    public static string Get(string key) => key;
}
