using Engine.Rendering;

namespace Engine.Effects;

/// <summary>
/// Plays a recipe at its object's place, on game time: in the units of a canvas, flat on a table, or under a ball, as the
/// recipe asks.
/// </summary>
public sealed class EffectPlayer : SurfaceRenderer
{
    public Recipe? Recipe { get; set; }

    /// <summary>Whether it starts whenever its object is switched on.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    public float Speed { get; set; } = 1;

    /// <summary>Where it stands, in the recipe's own seconds. It shows any moment without those before.</summary>
    [NotCopied]
    public double Seconds { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>The effect has reached its end; one that loops only after <see cref="StopLooping"/>.</summary>
    public event Action? Ended;

    /// <summary>Starts from the beginning.</summary>
    public void Play() => IsPlaying = true;

    /// <summary>Takes the effect away at once, without telling <see cref="Ended"/>.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Lets the present round be the last.</summary>
    public void StopLooping() => Ended?.Invoke();

    public override void Draw(Camera camera, View view) { }
}
