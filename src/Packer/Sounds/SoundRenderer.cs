using Engine;

namespace Packer.Sounds;

/// <summary>Plays recipes into files.</summary>
internal static class SoundRenderer
{
    private const double HighestPeak = -1.1;

    private static readonly Lazy<Room> Club = new(() => new Room(560, 55));

    /// <summary>One file for each variant of a sound, all at the loudness that the recipe asks for.</summary>
    /// <exception cref="ContentException">The recipe cannot be played.</exception>
    public static byte[][] Render(Recipe recipe)
    {
        Tape[] takes = [.. Enumerable.Range(0, recipe.Variants)
            .Select(variant => recipe.IsMusic ? PlayMusic(recipe) : Effect.Play(recipe, variant, Club.Value))];
        // one gain for all variants, so that they keep their small differences
        double gain = recipe.Number("level", -20) - takes.Average(recipe.IsMusic ? Master.Programme : Master.Impulse);
        gain = Math.Min(gain, HighestPeak - takes.Max(Master.TruePeak));
        foreach (Tape take in takes)
        {
            take.Scale(Signal.Gain(gain));
            if (Master.Fault(take, recipe.IsMusic) is { } fault) throw recipe.Wrong(1, fault);
        }
        return [.. takes.Select(take => Master.Write(take, recipe.IsMusic))];
    }

    private static Tape PlayMusic(Recipe recipe)
    {
        try
        {
            return Band.Play(recipe, Club.Value);
        }
        catch (FormatException error) when (error is not ContentException)
        {
            throw recipe.Wrong(1, error.Message);
        }
    }
}
