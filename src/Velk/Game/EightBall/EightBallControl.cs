namespace NewVelk;

/// <summary>Runs a match; there are none yet.</summary>
public sealed class EightBallControl
{
    private static readonly PerGame<EightBallControl> instance = new(static () => new());

    public static EightBallControl I => instance.Value;

    /// <summary>Whether it is the player who may touch the table.</summary>
    public bool IsScreenInputEnabled => false;

    /// <summary>Whether the present round is the break.</summary>
    public static bool IsInKaiGan => false;

    /// <summary>Whether it is the round of the player at this device.</summary>
    public bool IsPlayersTurn => false;

    /// <summary>Whether the aim line shows the whole path of the struck ball.</summary>
    public bool GetIsEnableForecastLine => false;

    public void SetIsEnableForecastLine(bool value) { }

    /// <summary>Whether the player has to pot this ball.</summary>
    public bool IsCurTargetBalls(int number) => false;

    /// <summary>How strong the computer is.</summary>
    public int AIRobotLevel { get; set; }

    /// <summary>A side of the match; null while there is none.</summary>
    public Player? GetPlayer(Player.PlayerIndex index) => null;

    public void SetPlayerCue(int id) { }

    /// <summary>Prepares the match of the lesson.</summary>
    public void CreatEtPoolGameInfoGuide() { }

    public void StartGame() { }

    /// <summary>Whether a match is being played.</summary>
    public bool InGame { get; set; }

    /// <summary>Racks again and begins a new match.</summary>
    public void RestartGame(bool isWanted) { }

    /// <summary>Counts the match, and shows its result.</summary>
    public void SettleGame(bool won) { }

    /// <summary>Forgets the match.</summary>
    public void EndGame() { }
}
