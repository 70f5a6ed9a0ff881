namespace Velk.Sdk;

/// <summary>Generations of the servers that files come from.</summary>
public enum CdnType { Old, New }
