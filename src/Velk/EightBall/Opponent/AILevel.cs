namespace NewVelk;

/// <summary>How well the computer plays.</summary>
public sealed class AILevel
{
    public int level;

    /// <summary>The most by which it misses its aim, in degrees.</summary>
    public float anglemaxoffset;

    /// <summary>Game seconds for which it thinks before it places the cue ball.</summary>
    public float putballtime = 2;

    /// <summary>Game seconds for which it thinks before it aims.</summary>
    public float aimballtime = 2;

    /// <summary>How often, from 0 to 1, it misses widely; narrow misses stay below this share of the widest.</summary>
    public float winningprobability;

    /// <summary>The cues from which it takes one.</summary>
    public int[] CueArray = [1001, 1002];
}
