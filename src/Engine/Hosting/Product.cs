namespace Engine;

/// <summary>Facts about the program that runs.</summary>
public sealed record Product
{
    public string Name { get; init; } = "";
    public string Company { get; init; } = "";

    /// <summary>What stores and other programs know it by.</summary>
    public string Identifier { get; init; } = "";

    public string Version { get; init; } = "1.0";
}
