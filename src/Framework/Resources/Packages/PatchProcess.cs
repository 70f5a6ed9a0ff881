namespace GameFramework;

/// <summary>Whether an update lets the game go on while files are still coming, or only once they are there.</summary>
public enum PatchProcess { V1, V2 }
