namespace GameFramework;

/// <summary>How several sounds go together.</summary>
public enum AudioCompositeType { Parallel = 1, Sequence, Single }
