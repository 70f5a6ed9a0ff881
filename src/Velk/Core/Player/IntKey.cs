namespace NewVelk;

/// <summary>Numbers that are kept for the player; they are saved under these names.</summary>
public enum IntKey
{
    /// <summary>The second until which the panel for sharing does not open by itself.</summary>
    ShareUIEndTime = 0,

    /// <summary>The lesson for matches: 0 before it, 1 once it has begun, 2 after the first shot.</summary>
    EightBallGuide = 2,

    /// <summary>The match that was won last, until the lobby has shown whom that unlocks.</summary>
    EightBallLevelPass = 3,

    /// <summary>A level that is won and does not count yet, ten times its id, with its <see cref="StarRating"/>.</summary>
    NotedWin = 4,
}
