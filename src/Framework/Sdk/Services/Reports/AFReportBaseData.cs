namespace Velk.Sdk;

/// <summary>A report on where a player came from; its fields are what it tells.</summary>
public abstract class AFReportBaseData
{
    /// <summary>Always set when it leaves.</summary>
    public bool att;

    public string GetEventKey() => GetType().Name;
}
