namespace Velk.Sdk;

/// <summary>A link that opens the game where it was shared.</summary>
public sealed class DynamicLinksData
{
    public string? title;
    public string? content;
    public string? urlparam;
}
