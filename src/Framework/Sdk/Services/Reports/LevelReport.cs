/*
 * Keeps a level's state and timer in step and sends its reports through ReportManager. Start
 * enters LvRunning; Pause, Fail and Quit halt the level in states from which Continue or Revive
 * can resume it, while Complete, GameDraw and a Skip during play end it. Halt and Resume change
 * timer and state together, then Send stamps the record with the total time. Update must be called
 * for the timer to advance, and Stop ends everything without a report.
 */
using GameFramework;

namespace Velk.Sdk;

/// <summary>
/// Follows a level from its start to its end: gives each report the seconds that were played, tells of half minutes and
/// pauses, and reports instead of the event when one comes out of order.
/// </summary>
internal sealed class LevelReport
{
    private readonly ReportManager reports;
    private readonly Timer timer;
    private int levelId;

    public LevelReport(ReportManager reports)
    {
        this.reports = reports;
        timer = new(ReportGameLvTimes);
    }

    /// <summary>Whether the game itself paused the level; then the window's pauses leave it alone.</summary>
    public bool pausedByGame { get; set; }

    public LevelReportState state { get; private set; }

    /// <summary>Seconds played so far.</summary>
    public int TotalTime => timer.TotalTime;

    /// <summary>
    /// Compares by the enum's numeric order, so moving a member of LevelReportState changes when
    /// GamePause and GameFocus react.
    /// </summary>
    private bool IsUnderWay => state >= LevelReportState.TempNone;

    public void Start(game_start record)
    {
        CLog.ReportLog("上报关卡开始");
        pausedByGame = false;
        // A start during a running level is accepted without an error report; the timer is paused
        // before it starts anew.
        if (state == LevelReportState.LvRunning) timer.Pause();
        timer.Start();
        state = LevelReportState.LvRunning;
        // A record without a level number counts as level 0, and later reports made by
        // ForThisLevel carry that number.
        levelId = record.mode_level ?? 0;
        record.mode_name = AppSetting.mineGameModelName;
        reports.OnNewEvent(record);
    }

    public void Progress(game_progress record)
    {
        CLog.ReportLog("上报关卡进度");
        if (CheckLvRunning()) Send(record);
    }

    public void Foul(game_foul record)
    {
        CLog.ReportLog("上报关卡Foul");
        if (CheckLvRunning()) Send(record);
    }

    public void Fail(game_fail record)
    {
        CLog.ReportLog("上报关卡失败");
        if (CheckLvRunning()) Halt(LevelReportState.LvCanRevive, record);
    }

    public void Revive(game_revive record)
    {
        CLog.ReportLog("上报关卡复活");
        // Only a failed level can be revived; after a pause or a quit, Continue is the way back.
        if (state != LevelReportState.LvCanRevive)
        {
            ReportError("上报不合规：复活必须在失败上报后面");
            return;
        }
        pausedByGame = false;
        Resume(record);
    }

    public void Complete(game_complete record)
    {
        CLog.ReportLog("上报关卡完成");
        if (CheckLvRunning()) Halt(LevelReportState.LvNoStart, record);
    }

    public void GameDraw(game_draw record)
    {
        CLog.ReportLog("上报关卡平局");
        if (CheckLvRunning()) Halt(LevelReportState.LvNoStart, record);
    }

    public void Pause(game_pause record)
    {
        CLog.ReportLog("上报关卡暂停");
        // A refused pause also clears the flag, so the level does not go on counting as paused by
        // the game.
        if (CheckLvRunning()) Halt(LevelReportState.LvPause, record);
        else pausedByGame = false;
    }

    public void Continue(game_continue record)
    {
        CLog.ReportLog("上报关卡继续");
        if (state is LevelReportState.LvQuit or LevelReportState.LvPause) Resume(record);
        else ReportError($"上报不合规：继续上报 状态不对[{state}]");
    }

    public void Skip(game_skip record)
    {
        if (state == LevelReportState.LvRunning)
        {
            pausedByGame = false;
            Halt(LevelReportState.LvNoStart, record);
            return;
        }
        // Outside a running level the skip is still reported, but with 0 seconds, and state and
        // timer stay as they are.
        record._duration = 0;
        reports.OnNewEvent(record);
    }

    public void Quit()
    {
        if (state is not (LevelReportState.LvRunning or LevelReportState.LvPause)) return;
        CLog.ReportLog("上报关卡离开");
        // Pause must come before the state is set, as it accepts only LvRunning. A running level
        // thus sends a game_pause and passes through LvPause to LvQuit; one already paused sends
        // nothing more.
        if (state != LevelReportState.LvPause) Pause();
        state = LevelReportState.LvQuit;
    }

    /// <summary>The program is paused or goes on.</summary>
    public void GamePause(bool IsPause)
    {
        if (!IsUnderWay) return;
        if (IsPause) Pause();
        else Continue();
    }

    /// <summary>
    /// Reports the change with the time so far, but leaves timer and state alone; halting is up to
    /// GamePause.
    /// </summary>
    public void GameFocus(bool IsFocus)
    {
        if (!IsUnderWay) return;
        if (IsFocus) CLog.ReportLog("m_LvReportState=" + state);
        CLog.ReportLog(IsFocus ? "上报关卡前台" : "上报关卡后台");
        if (IsFocus) Send(ForThisLevel<game_foreground>());
        else Send(ForThisLevel<game_background>());
    }

    public void Update()
    {
        if (state == LevelReportState.LvRunning) timer.Update();
    }

    public void Stop()
    {
        timer.Stop();
        state = LevelReportState.LvNoStart;
    }

    private void Pause() => Pause(ForThisLevel<game_pause>());

    private void Continue() => Continue(ForThisLevel<game_continue>());

    private void ReportGameLvTimes(int time, int TotleTimes)
    {
        level_gaming record = ForThisLevel<level_gaming>();
        (record._duration, record.mode_name) = (time, AppSetting.mineGameModelName);
        // Bypasses Send, which would overwrite the duration given by the timer with the total
        // time.
        reports.OnNewEvent(record);
    }

    /// <summary>A record that still tells what its last user put in.</summary>
    private T ForThisLevel<T>() where T : NewReportJsonPropertiesBase, new()
    {
        T record = reports.GetNewReportJsonData<T>(ClearProperties: false);
        record.mode_level = levelId;
        return record;
    }

    /// <summary>
    /// Does not check the state itself, so callers do that first. The timer is paused before Send
    /// reads its total.
    /// </summary>
    private void Halt(LevelReportState next, NewReportJsonPropertiesBase record)
    {
        timer.Pause();
        state = next;
        Send(record);
    }

    /// <summary>
    /// Continues the timer rather than starting it, so that one total spans the whole level, halts
    /// included.
    /// </summary>
    private void Resume(NewReportJsonPropertiesBase record)
    {
        state = LevelReportState.LvRunning;
        timer.Continue();
        Send(record);
    }

    /// <summary>
    /// Overwrites the name and duration that the caller put in the record.
    /// </summary>
    private void Send(NewReportJsonPropertiesBase record)
    {
        (record.mode_name, record._duration) = (AppSetting.mineGameModelName, timer.TotalTime);
        reports.OnNewEvent(record);
    }

    /// <summary>
    /// Not a mere question: each refusal also sends an error report, so call it only when an event
    /// has really arrived.
    /// </summary>
    private bool CheckLvRunning()
    {
        if (state == LevelReportState.LvRunning) return true;
        ReportError("上报不合规：关卡未开始" + state);
        return false;
    }

    /// <summary>
    /// The message, with the offending state where the caller adds it, travels in the login_uid
    /// field of a login_nethttperror record.
    /// </summary>
    private void ReportError(string ErrorMsg)
    {
        login_nethttperror record = reports.GetNewReportJsonData<login_nethttperror>();
        record.login_uid = ErrorMsg;
        reports.NewReport_login_nethttperror(record);
    }
}
