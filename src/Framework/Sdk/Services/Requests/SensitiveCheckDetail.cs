namespace Velk.Sdk;

/// <summary>What was found in words that were checked.</summary>
public sealed class SensitiveCheckDetail
{
    public string? riskDescription, requestId;

    /// <summary>Whether they are harmless.</summary>
    public bool levelFlag;
}
