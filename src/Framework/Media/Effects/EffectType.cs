namespace GameFramework;

/// <summary>How an effect behaves: it stays where it is shown, flies to a place, stretches between two, or stands in the world.</summary>
public enum EffectType { Normal, Fly, Line, Scene }
