namespace Engine.UI;

/// <summary>
/// Lets the pointer reach the graphics of the canvas on the same object. A canvas without one takes no input, also when
/// it lies within another one that has one.
/// </summary>
public sealed class HitTester : Component;
