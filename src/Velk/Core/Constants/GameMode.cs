namespace NewVelk;

public enum GameMode
{
    /// <summary>Levels on the level map.</summary>
    Normal,
    /// <summary>Levels in which the cue ball swallows smaller balls.</summary>
    EatBall,
    /// <summary>Matches against the computer.</summary>
    EightBall,
}
