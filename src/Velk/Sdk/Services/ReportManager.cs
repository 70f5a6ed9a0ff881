namespace Velk.Sdk;

/// <summary>Reports on how the game is played; nobody receives them yet.</summary>
public sealed class ReportManager
{
    private static readonly PerGame<ReportManager> instance = new(static () => new());

    public static ReportManager Instance => instance.Value;

    public void StartMineGame() { }

    public void ReportGMLogOpen() { }

    public void Reportclient_error(int errorId, string message) { }

    public void ReportSaveUserData(string info) { }

    public void ReportLoginUserIDChange(string previous, string current) { }
}
