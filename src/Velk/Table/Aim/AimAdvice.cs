namespace NewVelk;

/// <summary>What the aim line shows of a ball in the way of the cue ball.</summary>
/// <param name="Color">That of the line.</param>
/// <param name="ShowsWays">Whether the player sees where both balls go from there.</param>
/// <param name="IsWarning">The ball gets a sign: it must not be struck.</param>
/// <param name="IsFine">Whether the cue turns the more finely the thinner the cut is.</param>
public readonly record struct AimAdvice(Color Color, bool ShowsWays = false, bool IsWarning = false, bool IsFine = true)
{
    /// <summary>The line's colour when there is nothing to say.</summary>
    public static Color Plain { get; } = Color.Hex("FBF4E4");

    public static AimAdvice Ways { get; } = new(Plain, ShowsWays: true);
}
