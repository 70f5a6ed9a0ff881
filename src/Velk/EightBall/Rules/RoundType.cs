namespace NewVelk;

/// <summary>What a shot meant. The judge says <see cref="Normal"/> to <see cref="GameLose"/>.</summary>
public enum RoundType
{
    GameStart,

    /// <summary>The other player is next.</summary>
    Normal,

    /// <summary>The shooter goes on.</summary>
    Continue,

    Foul,
    GameWin,
    GameLose,
    GameError,
    Null,
}
