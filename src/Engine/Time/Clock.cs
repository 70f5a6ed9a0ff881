namespace Engine;

/// <summary>
/// The game's time. Game time follows <see cref="Scale"/> and never takes a step longer than <see cref="LongestStep"/>;
/// real time is what the player's watch shows. Both move only when the host is stepped.
/// </summary>
public sealed class Clock(TimeProvider calendar)
{
    private float scale = 1;

    /// <summary>Date and time where the player is, as his wall shows them. The game's calendar gives them, so a test can set them.</summary>
    public DateTime Local => calendar.GetLocalNow().DateTime;

    /// <summary>How fast game time runs; at 0 physics, waits and tweens on game time stand still.</summary>
    public float Scale
    {
        get => scale;
        set => scale = float.IsFinite(value) && value >= 0
            ? value
            : throw new ArgumentOutOfRangeException(nameof(value), value, "The time scale is a number from 0 up.");
    }

    /// <summary>Game seconds since the last frame; inside a fixed step the length of that step.</summary>
    public float Delta { get; internal set; }

    /// <summary>Real seconds since the last frame.</summary>
    public float RealDelta { get; internal set; }

    /// <summary>Game seconds since the start.</summary>
    public double Now { get; internal set; }

    /// <summary>Real seconds since the start.</summary>
    public double RealNow { get; internal set; }

    public float FixedDelta { get; set; } = 0.02f;

    /// <summary>Game seconds of all fixed steps so far.</summary>
    public double FixedNow { get; internal set; }

    /// <summary>The longest frame in game seconds: after a hitch the game goes on slowly instead of leaping.</summary>
    public float LongestStep { get; set; } = 1f / 3;

    public int Frame { get; internal set; }

    /// <summary>Where the drawn frame lies between the last two fixed steps: 0 at the earlier one, 1 at the later.</summary>
    public float StepFraction { get; internal set; } = 1;
}
