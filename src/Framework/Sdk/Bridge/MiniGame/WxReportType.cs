namespace Velk.Sdk;

/// <summary>Whether a report tells how long or how often.</summary>
public enum WxReportType { Time, Count }
