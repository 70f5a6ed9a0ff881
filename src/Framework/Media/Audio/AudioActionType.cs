namespace GameFramework;

/// <summary>Whether a sound ends by itself, and whether it rises and falls or begins and ends at once.</summary>
public enum AudioActionType { Once = 1, Loop, Fade, LoopFade }
