namespace Velk.Sdk;

/// <summary>How often a model's data have changed.</summary>
public sealed class GameDataVersionRecord
{
    public string dataKey = "";

    /// <summary>-1 when they never did.</summary>
    public int versionNumber = -1;
}
