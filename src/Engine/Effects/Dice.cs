namespace Engine.Effects;

/// <summary>Chance that is the same on every run, and as different as can be for neighbouring seeds.</summary>
internal struct Dice(int seed)
{
    private ulong state = (ulong)seed * 0x9E3779B97F4A7C15;

    /// <summary>From 0 to 1.</summary>
    public float Roll()
    {
        ulong z = state += 0x9E3779B97F4A7C15;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return (float)((z ^ (z >> 31)) / (double)ulong.MaxValue);
    }

    public float Pick(Spread spread) => spread.Low + (spread.High - spread.Low) * Roll();
}

/// <summary>Two numbers to draw from; a place where they are x and y.</summary>
internal readonly record struct Spread(float Low, float High);
