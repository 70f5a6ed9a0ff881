namespace Velk.Sdk;

/// <summary>What the services keep for all games on the device.</summary>
public sealed class GlobalCashData
{
    /// <summary>Games that were started here, in the order in which they first were.</summary>
    public List<string> GameIsplayed = [];

    public string lastGameName = "";

    /// <summary>Tells this device apart.</summary>
    public string? dev_id;
}
