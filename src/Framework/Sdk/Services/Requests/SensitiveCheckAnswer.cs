namespace Velk.Sdk;

/// <summary>What the device says of words that it had checked.</summary>
public sealed class SensitiveCheckAnswer
{
    /// <summary>"200" when they were checked.</summary>
    public string? code;

    public string? msg;
    public SensitiveCheckDetail? data = new();
}
