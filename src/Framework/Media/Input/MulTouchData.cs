namespace GameFramework;

/// <summary>One finger of a gesture.</summary>
/// <param name="id">Its number among the present touches.</param>
/// <param name="x">Where it is on the screen.</param>
/// <param name="y">Where it is on the screen.</param>
public readonly record struct MulTouchData(int id, float x, float y);
