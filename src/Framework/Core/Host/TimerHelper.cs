namespace GameFramework;

/// <summary>Marks an object that counts time; it does nothing itself.</summary>
public sealed class TimerHelper : Behaviour;
