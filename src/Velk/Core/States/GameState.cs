namespace NewVelk;

public enum GameState
{
    /// <summary>The player is in the menus.</summary>
    Ready,
    /// <summary>A level or a match is on.</summary>
    Start,
    Victory,
    Fail,
}
