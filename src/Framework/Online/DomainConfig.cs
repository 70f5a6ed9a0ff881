namespace Velk.Sdk;

/// <summary>Addresses of one service of one game.</summary>
public sealed class DomainConfig
{
    public string id = "";

    /// <summary>The game.</summary>
    public string GN = "";

    /// <summary>The service.</summary>
    public string BN = "";

    public string D = "";

    /// <summary>For tests.</summary>
    public string TD = "";

    /// <summary>For tests of what is released.</summary>
    public string RD = "";
}
