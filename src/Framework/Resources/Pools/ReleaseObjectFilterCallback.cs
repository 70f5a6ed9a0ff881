namespace GameFramework;

/// <summary>Chooses what a pool releases.</summary>
/// <param name="candidates">What may be released; the list is the callback's to change.</param>
/// <param name="toReleaseCount">How many are too many.</param>
/// <param name="expireTime">What was last used then or earlier has expired.</param>
public delegate List<T>? ReleaseObjectFilterCallback<T>(List<T> candidates, int toReleaseCount, DateTime expireTime) where T : ObjectBase;
