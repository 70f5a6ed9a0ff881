namespace GameFramework;

/// <summary>The keys of local files. Of each, eight characters count.</summary>
public sealed record CipherKeys
{
    /// <summary>For lists, tables and files of the framework.</summary>
    public string GeneralKey { get; init; } = "Quanrift";

    /// <summary>For what the player did.</summary>
    public string GameDataKey { get; init; } = "Wexlan";

    /// <summary>For bundles of tables that bring no key of their own.</summary>
    public string DefaultBundleKey { get; init; } = "PomRestiva";
}
