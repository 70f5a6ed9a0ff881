namespace NewVelk;

/// <summary>A turn of a match.</summary>
public sealed class RoundInfo
{
    /// <summary>How far the match has come.</summary>
    public enum GamePlayState
    {
        /// <summary>The break.</summary>
        E_KaiGan,

        /// <summary>The table is open: nobody has a group yet.</summary>
        E_NoFenPei,

        /// <summary>Both players have their groups.</summary>
        E_FenPei,
    }

    /// <summary>Counts from 0, the break.</summary>
    public int RoundId;

    /// <summary>Who shoots.</summary>
    public Player.PlayerIndex playerIndex;

    /// <summary>Whether he may place the cue ball first.</summary>
    public bool IsFreeBall;

    public GamePlayState status;
}
