using GameFramework;

namespace Velk.Sdk;

// Events that are sent as their caller filled them, and a few that are filled here.
public sealed partial class ReportManager
{
    private const float SecondsBetweenNetReports = 10;
    private const string NoId = "空";

    private double netReportWeekTime;

    public void NewReport_game_unlock(game_unlock ReportClass) => Send(ReportClass);
    public void NewReport_game_loadstart(game_loadstart ReportClass) => Send(ReportClass);
    public void NewReport_game_loadover(game_loadover ReportClass) => Send(ReportClass);
    public void NewReport_game_loadfail(game_loadfail ReportClass) => Send(ReportClass);
    public void NewReport_game_click(game_click ReportClass) => Send(ReportClass);
    public void NewReport_game_round_start(game_round_start ReportClass) => Send(ReportClass);
    public void NewReport_game_round_complete(game_round_complete ReportClass) => Send(ReportClass);
    public void NewReport_item_get(item_get ReportClass) => Send(ReportClass);
    public void NewReport_item_cost(item_cost ReportClass) => Send(ReportClass);
    public void NewReport_item_use(item_use ReportClass) => Send(ReportClass);
    public void NewReport_tools_unlock(tools_unlock ReportClass) => Send(ReportClass);
    public void NewReport_tools_fail(tools_fail ReportClass) => Send(ReportClass);
    public void NewReport_tools_use(tools_use ReportClass) => Send(ReportClass);
    public void NewReport_activity_warmup(activity_warmup ReportClass) => Send(ReportClass);
    public void NewReport_activity_unlock(activity_unlock ReportClass) => Send(ReportClass);
    public void NewReport_activity_enter(activity_enter ReportClass) => Send(ReportClass);
    public void NewReport_activity_start(activity_start ReportClass) => Send(ReportClass);
    public void NewReport_activity_fail(activity_fail ReportClass) => Send(ReportClass);
    public void NewReport_activity_success(activity_success ReportClass) => Send(ReportClass);
    public void NewReport_activity_reward(activity_reward ReportClass) => Send(ReportClass);
    public void NewReport_activity_reset(activity_reset ReportClass) => Send(ReportClass);
    public void NewReport_activity_giveup(activity_giveup ReportClass) => Send(ReportClass);
    public void NewReport_activity_complete(activity_complete ReportClass) => Send(ReportClass);
    public void NewReport_live_activity_start(live_activity_start ReportClass) => Send(ReportClass);
    public void NewReport_live_activity_click(live_activity_click ReportClass) => Send(ReportClass);
    public void NewReport_live_activity_update(live_activity_update ReportClass) => Send(ReportClass);
    public void NewReport_live_activity_complete(live_activity_complete ReportClass) => Send(ReportClass);
    public void NewReport_develop_trail(develop_trail ReportClass) => Send(ReportClass);
    public void NewReport_develop_unlock(develop_unlock ReportClass) => Send(ReportClass);
    public void NewReport_develop_use(develop_use ReportClass) => Send(ReportClass);
    public void NewReport_develop_levelup(develop_levelup ReportClass) => Send(ReportClass);
    public void NewReport_element_show(element_show ReportClass) => Send(ReportClass);
    public void NewReport_element_use(element_use ReportClass) => Send(ReportClass);
    public void NewReport_element_result(element_result ReportClass) => Send(ReportClass);
    public void NewReport_game_ui_sort(game_ui_sort ReportClass) => Send(ReportClass);
    public void NewReport_res_downloadstart(res_downloadstart ReportClass) => Send(ReportClass);
    public void NewReport_res_downloadover(res_downloadover ReportClass) => Send(ReportClass);
    public void NewReport_res_downloadfail(res_downloadfail ReportClass) => Send(ReportClass);
    public void NewReport_res_read_fail(res_read_fail ReportClass) => Send(ReportClass);
    public void NewReport_mail_check(mail_check ReportClass) => Send(ReportClass);
    public void NewReport_mail_delete(mail_delete ReportClass) => Send(ReportClass);
    public void NewReport_mail_receive(mail_receive ReportClass) => Send(ReportClass);
    public void NewReport_insert_all(insert_all ReportClass) => Send(ReportClass);
    public void NewReport_insert_nonet(insert_nonet ReportClass) => Send(ReportClass);
    public void NewReport_insert_select(insert_select ReportClass) => Send(ReportClass);
    public void NewReport_insert_show(insert_show ReportClass) => Send(ReportClass);
    public void NewReport_insert_show_level(insert_show_level ReportClass) => Send(ReportClass);
    public void NewReport_inters_click(inters_click ReportClass) => Send(ReportClass);
    public void NewReport_tcp_delay(tcp_delay ReportClass) => Send(ReportClass);
    public void NewReport_login_register(login_register ReportClass) => Send(ReportClass);
    public void NewReport_login_bind(login_bind ReportClass) => Send(ReportClass);
    public void NewReport_login_request(login_request ReportClass) => Send(ReportClass);
    public void NewReport_login_success(login_success ReportClass) => Send(ReportClass);
    public void NewReport_login_fail(login_fail ReportClass) => Send(ReportClass);
    public void NewReport_login_enterfsm(login_enterfsm ReportClass) => Send(ReportClass);
    public void NewReport_login_leavefsm(login_leavefsm ReportClass) => Send(ReportClass);
    public void NewReport_login_sdk(login_sdk ReportClass) => Send(ReportClass);
    public void NewReport_login_startserver(login_startserver ReportClass) => Send(ReportClass);
    public void NewReport_login_server(login_server ReportClass) => Send(ReportClass);
    public void NewReport_login_startsyndata(login_startsyndata ReportClass) => Send(ReportClass);
    public void NewReport_login_SynDatachangeuser(login_SynDatachangeuser ReportClass) => Send(ReportClass);
    public void NewReport_login_focusupdate(login_focusupdate ReportClass) => Send(ReportClass);
    public void NewReport_login_focusupload(login_focusupload ReportClass) => Send(ReportClass);
    public void NewReport_login_synData_needUpdateData(login_synData_needUpdateData ReportClass) => Send(ReportClass);
    public void NewReport_login_syndata_needuploaddata(login_syndata_needuploaddata ReportClass) => Send(ReportClass);
    public void NewReport_login_syndata_actionsuccess(login_syndata_actionsuccess ReportClass) => Send(ReportClass);
    public void NewReport_login_syndata_fsmsuccess(login_syndata_fsmsuccess ReportClass) => Send(ReportClass);
    public void NewReport_login_nethttperror(login_nethttperror ReportClass) => Send(ReportClass);
    public void NewReport_login_download_request(login_download_request ReportClass) => Send(ReportClass);
    public void NewReport_login_download_success(login_download_success ReportClass) => Send(ReportClass);
    public void NewReport_login_download_fail(login_download_fail ReportClass) => Send(ReportClass);
    public void NewReport_login_upload_request(login_upload_request ReportClass) => Send(ReportClass);
    public void NewReport_login_upload_success(login_upload_success ReportClass) => Send(ReportClass);
    public void NewReport_login_upload_fail(login_upload_fail ReportClass) => Send(ReportClass);
    public void NewReport_user_level_update(user_level_update ReportClass) => Send(ReportClass);

    /// <summary>The developers' tools were opened in a released game.</summary>
    public void ReportGMToolOpen() => ReportToolUse("gmtool_open");

    /// <summary>A released game writes a log.</summary>
    public void ReportGMLogOpen() => ReportToolUse("gmtool_showlog");

    /// <summary>A released game was asked to use addresses for tests.</summary>
    public void ReportGetDType() => ReportToolUse("GetDomain_illegal");

    public void ReportLoginUserIDChange(string? preUserId, string? userId)
    {
        if (!string.IsNullOrEmpty(preUserId) && preUserId == userId) return;
        login_userid_change record = GetNewReportJsonData<login_userid_change>();
        record.login_lastuid = string.IsNullOrEmpty(preUserId) ? NoId : preUserId;
        record.login_uid = string.IsNullOrEmpty(userId) ? NoId : userId;
        OnNewEvent(record);
    }

    public void Reportclient_error(int errorId, string errorMsg)
    {
        kalto_error record = GetNewReportJsonData<kalto_error>();
        (record.kalto_errorid, record.kalto_errormsg) = (errorId, errorMsg);
        OnNewEvent(record);
    }

    public void ReportSaveUserData(string Info)
    {
        kalto_save_userdata record = GetNewReportJsonData<kalto_save_userdata>();
        record.kalto_data_info = Info;
        OnNewEvent(record);
    }

    /// <summary>Reports how a web request ended; one in ten seconds is enough.</summary>
    /// <param name="time">Milliseconds.</param>
    public void ReportGameNetInfo(int netType, string? url, string result, int errorCode, string errorMsg, int time)
    {
        if (string.IsNullOrEmpty(url)) return;
        if (url.StartsWith("jar", StringComparison.Ordinal) || url.StartsWith("file", StringComparison.Ordinal))
        {
            CLog.Log("上报URL地址不合法：" + url);
            return;
        }
        double now = Game.Clock.RealNow;
        if (now < netReportWeekTime)
        {
            CLog.DefaultLog("网络上报时间间隔不满足要求");
            return;
        }
        netReportWeekTime = now + SecondsBetweenNetReports;
        login_ReportGameNetInfo record = GetNewReportJsonData<login_ReportGameNetInfo>();
        (record.result, record.login_nettype, record.login_url) = (result, netType, url);
        (record.login_errormsg, record.login_errorcode, record.login_time) = (errorMsg, errorCode, time);
        OnNewEvent(record);
    }

    private void ReportToolUse(string name)
    {
        activity_start record = GetNewReportJsonData<activity_start>();
        record.activity_name = name;
        OnNewEvent(record);
    }

    private void Send(NewReportJsonPropertiesBase record)
    {
        if (record.Has(nameof(record.mode_name))) record.mode_name = AppSetting.mineGameModelName;
        OnNewEvent(record);
    }
}
