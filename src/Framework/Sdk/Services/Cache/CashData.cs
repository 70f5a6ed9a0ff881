namespace Velk.Sdk;

/// <summary>What the services keep for one game.</summary>
public sealed class CashData
{
    public List<GuideCashData> StartguideCount = [];
    public List<GuideCashData> CompleteguideCount = [];

    /// <summary>Events that are sent only once, and have been.</summary>
    public List<string> OnceReportKeys = [];

    public List<string> OnceReportEvent = [];
    public List<string> EventReportQueue = [];
    public List<string> EventReportFailQueue = [];

    /// <summary>The counter of a tutorial, which is added if it is not there.</summary>
    public static GuideCashData? GetGuideCashData(int guideId, List<GuideCashData>? list)
    {
        if (list == null) return null;
        GuideCashData? found = list.Find(one => one.guideId == guideId);
        if (found == null) list.Add(found = new() { guideId = guideId });
        return found;
    }
}
