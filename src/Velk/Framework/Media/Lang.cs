namespace GameFramework;

/// <summary>The key of a text, as tables hold it.</summary>
public sealed class Lang
{
    public string key = "";
}
