namespace NewVelk;

/// <summary>One of the two players of a match.</summary>
public sealed class Player
{
    public enum EPlayerType { E_SelfPlayer, E_NetworkPlayer, E_RobotPlayer }

    /// <summary>Seats: A belongs to the player at this device, B to his opponent.</summary>
    public enum PlayerIndex { None, PlayerA, PlayerB }

    public EPlayerType ePlayerType;

    /// <summary>Opens and closes his turns.</summary>
    public AInput input = null!;

    /// <summary>There while a match is played.</summary>
    public PlayerInfo? playerinfo;

    /// <summary>The cue with which he plays.</summary>
    public int CueID { get; set; }

    public EHitBallType hitBallType { get; set; }

    public PlayerIndex playerIndex { get; set; }

    /// <summary>A computer's name comes from the list of opponents.</summary>
    public string? PlayerName { get; set; }

    /// <summary>The match begins.</summary>
    public void OnInit()
    {
        if (ePlayerType == EPlayerType.E_RobotPlayer) input = new AiInput(this);
        playerinfo = new(this);
    }

    public void OnDispose() => playerinfo = null;

    /// <summary>Counters of a match. Nothing counts yet.</summary>
    public sealed class PlayerInfo(Player owner)
    {
        public int lianganshu;
        public int maxlianganshu;
        public int goalcount;
        public bool isInit = true;
        public Player owner = owner;
    }
}
