namespace GameFramework;

/// <summary>The shipped names of folders; without a table of them every name stays as it is.</summary>
public static class KeywordEncryption
{
    public static string GetValue(string keyword) => keyword;
}
