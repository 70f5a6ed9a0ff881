namespace NewVelk;

/// <summary>What the player has of a cue.</summary>
public sealed class CueData
{
    public int ID;
    public int PieceCount;
    public int Quality;
    public CueState State = CueState.Lock;

    internal bool IsOwned => State is CueState.Using or CueState.Unlock;
}
