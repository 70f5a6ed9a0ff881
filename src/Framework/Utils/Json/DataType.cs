namespace GameFramework;

/// <summary>What kinds of data there are in the framework's JSON.</summary>
public static class DataType
{
    public const string NUMBER = "number";
    public const string STRING = "string";
    public const string BOOL = "bool";
    public const string ARRAY = "array";
    public const string DICTIONARY = "dictionary";
    public const string OBJECT = "object";

    /// <summary>Nothing that could be written.</summary>
    public const string OTHER = "other";
}
