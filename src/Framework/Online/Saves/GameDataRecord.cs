namespace Velk.Sdk;

/// <summary>The data of a model as the server has them.</summary>
public sealed record GameDataRecord(string dataKey, string JsonData, int versionNumber);
