namespace NewVelk;

/// <summary>A ball on a table. It lies still so far.</summary>
public sealed class BallComponent : Behaviour
{
    /// <summary>0 is the cue ball.</summary>
    public int BallNum;

    /// <summary>Takes the present place for the ball's own, and begins anew.</summary>
    public void Refresh() { }
}
