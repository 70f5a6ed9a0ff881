namespace Velk.Sdk;

/// <summary>How the player logs in.</summary>
public enum LoginChoice { Guest, Account }
