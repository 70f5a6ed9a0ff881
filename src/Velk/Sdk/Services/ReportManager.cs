using GameFramework;

namespace Velk.Sdk;

/// <summary>Reports on how the game is played; nobody receives them yet.</summary>
public sealed class ReportManager
{
    private static readonly PerGame<ReportManager> instance = new(static () => new());
    private static readonly PerGame<UseReportType> reportType = new(static () => UseReportType.ALL);

    public static ReportManager Instance => instance.Value;

    public static ref UseReportType useReportType => ref reportType.Value;

    public void StartMineGame() { }

    /// <summary>Reports that another kind of play begins.</summary>
    public void StartGameModel(string model) { }

    /// <inheritdoc cref="StartGameModel(string)"/>
    public void StartGameModel(MineGameModel model) { }

    /// <param name="seconds">How long the game was played since the last report.</param>
    public void ReportGamePlayTime(int seconds) { }

    /// <summary>The record in which to report an event. There is one of each class, used again and again.</summary>
    public T GetNewReportJsonData<T>(bool ClearProperties = true, bool IsNew = false) where T : NewReportJsonPropertiesBase, new() => new();

    public void NewReportGameStart(game_start report, int levelId) { }

    public void NewReportGameComplete(game_complete report, int levelId) { }

    public void NewReportGameFail(game_fail report, int levelId) { }

    public void NewReportGameFoul(game_foul report) { }

    public void NewReport_activity_start(activity_start report) { }

    public void NewReport_activity_reset(activity_reset report) { }

    public void NewReport_activity_giveup(activity_giveup report) { }

    public void NewReport_activity_reward(activity_reward report) { }

    public void NewReport_activity_complete(activity_complete report) { }

    public void ReportEvent(string eventId, string label, int count = 0) { }

    public void OnEvenToOnlyOnce(string eventId, string label) { }

    public void OnEvenToOnlyOnce(string eventId, string label, int count) { }

    public void ReportGMLogOpen() { }

    public void Reportclient_error(int errorId, string message) { }

    public void ReportSaveUserData(string info) { }

    public void ReportLoginUserIDChange(string previous, string current) { }
}
