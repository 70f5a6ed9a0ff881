namespace NewVelk;

/// <summary>Runs a match; there are none yet.</summary>
public sealed class EightBallControl
{
    private static readonly PerGame<EightBallControl> instance = new(static () => new());

    public static EightBallControl I => instance.Value;

    /// <summary>Whether it is the player who may touch the table.</summary>
    public bool IsScreenInputEnabled => false;

    /// <summary>How strong the computer is.</summary>
    public int AIRobotLevel { get; set; }

    public void SetPlayerCue(int id) { }

    /// <summary>Prepares the match of the lesson.</summary>
    public void CreatEtPoolGameInfoGuide() { }

    public void StartGame() { }
}
