namespace GameFramework;

/// <summary>Marks what a measurement of speed passes over.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class DontProfileAttribute : Attribute;
