namespace NewVelk;

/// <summary>Everything that is known of a match. It lives in memory only, and a new rack begins with a new one.</summary>
/// <param name="players">Seat A, then seat B.</param>
public sealed class EtPoolGameInfo(List<Player> players)
{
    /// <summary>The turns that are over.</summary>
    public readonly List<RoundInfo> roundInfoHistory = [];

    public RoundInfo curRoundInfo = null!;

    /// <summary>All balls potted so far, the cue ball each time that it was.</summary>
    public readonly List<int> allEnterBalls = [];

    public int roundCount;
    public readonly List<Player> players = players;
    public CueData? cueDataP2;

    public int IntendedPoint { get; set; } = -1;

    public Player Self => players[0];

    public Player Opponent => players[1];

    public bool IsP1 => true;

    public bool IsFreeBall => curRoundInfo.IsFreeBall;

    public bool IsInKaiGan => curRoundInfo.status == RoundInfo.GamePlayState.E_KaiGan;

    public void OnInit() => players.ForEach(static player => player.OnInit());

    public void OnDispose() => players.ForEach(static player => player.OnDispose());
}
