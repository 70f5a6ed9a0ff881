namespace Velk.Sdk;

public static class DomainDefine
{
    /// <summary>The resource that holds the table of addresses.</summary>
    public const string DomainFileName = "Domain";

    /// <summary>The service that is meant when none is named.</summary>
    public const string DefaultBiz = "default";
}
