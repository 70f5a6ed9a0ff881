namespace GameFramework;

/// <summary>What a trigger is told about a change.</summary>
public class RedDotArgsBase;
