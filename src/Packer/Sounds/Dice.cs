namespace Packer.Sounds;

/// <summary>Random numbers that repeat: the same seed gives the same sound on every machine.</summary>
internal sealed class Dice(uint seed)
{
    private uint state = seed * 2654435769u + 0x9E3779B9u | 1u;

    /// <summary>A seed made from a text, so that each sound and each variant has its own.</summary>
    public static uint Seed(string text) => text.Aggregate(2166136261u, (h, c) => (h ^ c) * 16777619u);

    /// <summary>Evenly spread from 0 up to 1.</summary>
    public double Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / 4294967296.0;
    }

    /// <summary>Evenly spread from -1 up to 1.</summary>
    public double Both() => Next() * 2 - 1;

    /// <summary>Bell-shaped around 0 with a standard deviation of 1, never beyond 3.5.</summary>
    public double Bell() => (Next() + Next() + Next() + Next() - 2) * 1.732;
}
