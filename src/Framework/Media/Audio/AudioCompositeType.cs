namespace GameFramework;

/// <summary>How several sounds go together: all at once, one after another, or only the newest.</summary>
public enum AudioCompositeType { Parallel = 1, Sequence, Single }
