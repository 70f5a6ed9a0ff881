namespace Velk.Sdk;

/// <summary>Teams whose games lie in folders of their own.</summary>
public enum TeamType { Team3, Team4, Team5 }
