namespace GameFramework;

/// <summary>Notes the place of a control among the others. What counts is the order of registration.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ControlOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;

    public Type? ControlType { get; set; }
}
