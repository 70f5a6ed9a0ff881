namespace GameFramework;

/// <summary>The kinds of rewarded videos: for a reward, for another life, for something unlocked.</summary>
public enum VideFlag { Flag1, Flag2, Flag3 }
