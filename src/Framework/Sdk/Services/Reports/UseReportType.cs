namespace Velk.Sdk;

/// <summary>Which of the two families of reports are sent.</summary>
public enum UseReportType { OldReport, NewReport, ALL }
