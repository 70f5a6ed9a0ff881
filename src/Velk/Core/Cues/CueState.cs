namespace NewVelk;

public enum CueState
{
    Using = 1,
    /// <summary>The player owns it.</summary>
    Unlock,
    /// <summary>The player has some of its pieces.</summary>
    Piece,
    Lock,
}
