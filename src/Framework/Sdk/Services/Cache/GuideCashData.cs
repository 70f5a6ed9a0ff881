namespace Velk.Sdk;

/// <summary>How often something happened in a tutorial.</summary>
public sealed class GuideCashData
{
    public int guideId;
    public int count;
}
