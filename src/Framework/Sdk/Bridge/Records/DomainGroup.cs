namespace Velk.Sdk;

/// <summary>Groups of games that share their screens for accounts and rating.</summary>
public enum DomainGroup { None, A, B, C, D, E }
