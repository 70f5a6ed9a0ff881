using Engine.Effects;
using Engine.Rendering;

namespace Engine.Animation;

/// <summary>A named animation of an object and of what lies below it. See <see cref="ClipReader"/> for how one is written.</summary>
public sealed class Clip : Thing
{
    internal Clip(float seconds, IReadOnlyList<ClipMove> moves, IReadOnlyList<ClipCue> cues) => (Seconds, Moves, Cues) = (seconds, moves, cues);

    /// <summary>Game seconds of one run.</summary>
    public float Length => Seconds * Motion.GameSecondsPerSecond;

    /// <summary>Whether it starts again at its end.</summary>
    public bool Loops { get; init; }

    /// <summary>Its length on the player's watch, like all times in it.</summary>
    internal float Seconds { get; }

    internal IReadOnlyList<ClipMove> Moves { get; }

    /// <summary>What happens at certain times, the earliest first.</summary>
    internal IReadOnlyList<ClipCue> Cues { get; }
}

/// <summary>What of an object a clip can change.</summary>
internal enum ClipValue { X, Y, Z, Turn, Scale, Wide, Tall, Alpha, Red, Green, Blue, Fill, Active }

/// <summary>All that a clip does to one object.</summary>
/// <param name="Path">From the player's object down; empty for that itself.</param>
internal sealed record ClipMove(string Path, IReadOnlyList<(ClipValue What, KeyFrames<float> Values)> Curves, KeyFrames<Loaded<Sprite>>? Sprites);

/// <summary>Starts an effect on an object, or calls a method of one of its components.</summary>
internal sealed record ClipCue(float At, string Path, Loaded<Recipe>? Effect, string? Method);

/// <summary>An asset that a clip names.</summary>
internal sealed class Loaded<T> where T : Thing
{
    /// <summary>Null until it is loaded.</summary>
    public T? Asset { get; set; }
}
