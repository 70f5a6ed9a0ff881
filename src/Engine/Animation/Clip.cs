namespace Engine.Animation;

/// <summary>A named animation of an object and what lies below it.</summary>
public sealed class Clip : Thing
{
    /// <summary>Game seconds of one run.</summary>
    public float Length { get; init; }

    /// <summary>Whether it starts again at its end.</summary>
    public bool Loops { get; init; }
}
