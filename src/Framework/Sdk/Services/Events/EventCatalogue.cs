using static Velk.Sdk.EventKeys;

#pragma warning disable CS8981 // the names are given

namespace Velk.Sdk;

// The catalogue of events. A class has the name of its event, and names the keys of its report in the order in which they are
// written; the name of the game follows them. Whoever receives the reports knows them by exactly these names.

// The game and its modes.
public sealed class start() : NewReportJsonPropertiesBase(
    "mode_name activity_name activity_mode mode_level_skin mode_level_error mode_maxscore mode_difficulty game_total " +
    $"game_name_last _duration {Combat} game_lang");
public sealed class gaming() : NewReportJsonPropertiesBase($"mode_level mode_name _duration {Combat}");
public sealed class start_first() : NewReportJsonPropertiesBase($"mode_level activity_name activity_mode game_total _duration {Combat}");
public sealed class mode_start() : NewReportJsonPropertiesBase(
    "mode_level mode_name activity_name activity_mode mode_maxscore mode_difficulty game_name_last activity_step_old2 " +
    $"activity_step_old3 {Score} _duration {Combat}");
public sealed class mode_gaming() : NewReportJsonPropertiesBase(
    $"mode_name mode_maxscore mode_difficulty mode_startnum mode_currentnum mode_maxnum _duration {Combat}");

// Levels.
public sealed class game_start() : NewReportJsonPropertiesBase(
    $"{Place} ui_name_last {Progress} {Score} _duration mode_level_answer mode_level_name mode_level_index {Combat} " +
    $"mode_level_rangzi mode_level_player word_index_list theme_index {Money} {Parameters} {Best} mode_level_difficulty");
public sealed class level_gaming() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name mode_level_index {Combat} word_index_list theme_index " +
    $"{Parameters}");
public sealed class game_complete() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} mode_level_score {Growth} mode_startnum mode_currentnum mode_maxnum develop_name type_keyboard _duration " +
    $"mode_level_answer mode_level_name mode_level_index {Combat} mode_level_rangzi mode_level_player develop_type4 word_index_list " +
    $"theme_index {Money} {Parameters} steps_num steps_cnt collision_cnt player_rank {Best} mode_level_star mode_level_difficulty " +
    "activity_param4");
public sealed class game_fail() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} type_keyboard _duration mode_level_answer mode_level_name mode_level_index {Combat} " +
    $"mode_level_rangzi mode_level_player {Money} {Parameters} fail_type steps_num steps_cnt collision_cnt {Best} mode_level_star " +
    "mode_level_difficulty");
public sealed class game_draw() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters} {Best} mode_level_star");
public sealed class game_revive() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters} player_rank " +
    "mode_level_star mode_level_difficulty mode_level_round");
public sealed class game_pause() : NewReportJsonPropertiesBase(
    $"{Place} ui_name_last {Progress} {Score} mode_progress _duration mode_level_answer mode_level_name mode_level_index {Combat} " +
    $"word_index_list theme_index {Money} {Parameters} mode_level_star mode_level_round");
public sealed class game_continue() : NewReportJsonPropertiesBase(
    $"{Place} ui_name_last {Progress} {Score} mode_progress _duration mode_level_answer mode_level_name {Combat} mode_level_rangzi " +
    $"mode_level_player {Money} {Parameters} mode_level_star mode_level_round");
public sealed class game_quit() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} mode_progress _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters} " +
    "mode_level_star mode_level_round mode_level_round_duration");
public sealed class game_skip() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name mode_level_index {Combat} {Money} {Parameters} " +
    "steps_num steps_cnt collision_cnt mode_level_star");
public sealed class game_progress() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters} mode_level_star " +
    "mode_level_round");
public sealed class game_foul() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters} mode_level_star " +
    "mode_level_round");
public sealed class game_foreground() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters} mode_level_round");
public sealed class game_background() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters}");
public sealed class game_unlock() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters}");
public sealed class game_loadstart() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters}");
public sealed class game_loadover() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters}");
public sealed class game_loadfail() : NewReportJsonPropertiesBase(
    $"{Place} {Progress} {Score} _case _duration mode_level_answer mode_level_name {Combat} {Money} {Parameters}");
public sealed class game_click() : NewReportJsonPropertiesBase("mode_level mode_name mode_difficulty");
public sealed class game_round_start() : NewReportJsonPropertiesBase(
    "_vr_mode_level mode_level mode_name mode_level_error mode_difficulty mode_level_progress mode_level_score mode_level_answer " +
    $"mode_level_name {Parameters} {Best} mode_level_star mode_level_difficulty mode_level_round");
public sealed class game_round_complete() : NewReportJsonPropertiesBase(
    "_vr_mode_level mode_level mode_name mode_level_error mode_difficulty mode_level_progress mode_level_score _duration " +
    $"mode_level_answer mode_level_name {Parameters} {Best} mode_level_star mode_level_difficulty mode_level_round " +
    "mode_level_round_duration");

// Things that the player gets and uses.
public sealed class item_get() : NewReportJsonPropertiesBase(
    $"{Activity} mode_level_skin mode_level_error mode_maxscore {Item} mode_difficulty item_type1 economy_type activity_step_old " +
    $"activity_param1 element_name mode_level_progress {ActivityMore} mode_level_score item_game item_system {Growth} item_type2 " +
    $"mode_currentnum item_type3 develop_name element_usetimes _duration mode_level_index item_name item_type4 item_type5 {Combat} " +
    "item_uid");
public sealed class item_cost() : NewReportJsonPropertiesBase(
    $"{Activity} mode_level_skin mode_level_error mode_maxscore {Item} mode_difficulty item_type1 economy_type {Progress} " +
    $"mode_level_score item_game item_system {Growth} item_type2 mode_currentnum item_type3 develop_name _duration mode_level_index " +
    $"item_name item_type4 item_type5 {Combat} item_uid word_index_list theme_index");
public sealed class item_use() : NewReportJsonPropertiesBase(
    $"{Activity} mode_level_skin mode_level_error mode_maxscore {Item} mode_difficulty item_type1 economy_type activity_step_old " +
    $"activity_param1 {ActivityMore} mode_level_score item_game {Growth} item_type2 mode_currentnum item_type3 develop_name " +
    $"_duration mode_level_index item_name item_type4 item_type5 {Combat} item_uid mode_level_rangzi mode_level_player");
public sealed class tools_unlock() : NewReportJsonPropertiesBase($"_duration {Combat}");
public sealed class tools_fail() : NewReportJsonPropertiesBase($"mode_level mode_name _case _duration {Combat}");
public sealed class tools_use() : NewReportJsonPropertiesBase(
    $"mode_level mode_name mode_maxscore mode_level_progress mode_progress _duration {Combat}");

// Activities.
public sealed class activity_warmup() : NewReportJsonPropertiesBase(
    $"{Activity} activity_param1 activity_param2 activity_mode3 activity_mode2 activity_param3 {Combat} activity_father_name");
public sealed class activity_unlock() : NewReportJsonPropertiesBase(
    $"{Activity} activity_step_new activity_step_old activity_param1 {ActivityMore} activity_step_new2 activity_step_new3 _duration " +
    $"{Combat} activity_father_name");
public sealed class activity_enter() : NewReportJsonPropertiesBase(
    $"{Place} activity_step_new activity_step_old activity_param1 {ActivityMore} activity_step_new2 activity_step_new3 _duration " +
    $"mode_level_index {Combat} activity_father_name");
public sealed class activity_start() : NewReportJsonPropertiesBase(
    $"{Place} activity_step_new activity_step_old activity_param1 {ActivityMore} _duration mode_level_name {Combat} " +
    "activity_father_name");
public sealed class activity_fail() : NewReportJsonPropertiesBase(
    $"{Activity} activity_step_new {Progress} activity_step_new2 activity_step_new3 _duration {Combat} activity_father_name");
public sealed class activity_success() : NewReportJsonPropertiesBase(
    $"{Place} activity_step_new {Progress} activity_step_new2 activity_step_new3 mode_currentnum _duration mode_level_name {Combat} " +
    "activity_father_name");
public sealed class activity_reward() : NewReportJsonPropertiesBase(
    $"{Activity} economy_type activity_step_new activity_step_old activity_param1 {ActivityMore} activity_step_new2 " +
    $"activity_step_new3 _duration {Combat} activity_father_name");
public sealed class activity_reset() : NewReportJsonPropertiesBase(
    $"{Activity} activity_step_old activity_param1 {ActivityMore} _duration {Combat} activity_father_name");
public sealed class activity_giveup() : NewReportJsonPropertiesBase(
    $"{Activity} activity_step_new activity_step_old activity_param1 {ActivityMore} _duration {Combat} activity_father_name");
public sealed class activity_complete() : NewReportJsonPropertiesBase(
    $"{Activity} mode_level_skin mode_level_error mode_maxscore {Item} mode_difficulty item_type1 economy_type ui_name video_name " +
    "game_total game_name_last ui_name_last activity_step_new activity_step_old activity_param1 element_type element_name " +
    $"{ActivityMore} activity_step_new2 activity_step_new3 _duration {Combat} activity_father_name");
public sealed class live_activity_start() : NewReportJsonPropertiesBase("activity_name activity_mode1 activity_mode2 game_id");
public sealed class live_activity_click() : NewReportJsonPropertiesBase("activity_name activity_mode1 activity_mode2 game_id");
public sealed class live_activity_update() : NewReportJsonPropertiesBase("activity_name activity_mode1 activity_mode2 game_id");
public sealed class live_activity_complete() : NewReportJsonPropertiesBase("activity_name activity_mode1 activity_mode2 game_id");

// What grows, and looks.
public sealed class develop_trail() : NewReportJsonPropertiesBase(
    $"mode_level economy_type mode_level_progress {Growth} develop_name _duration {Combat} model_level_param1 model_level_param2 " +
    "model_level_param3");
public sealed class develop_unlock() : NewReportJsonPropertiesBase(
    $"mode_level mode_maxscore mode_difficulty economy_type mode_level_progress {Growth} develop_name _duration {Combat} " +
    "model_level_param1 model_level_param2 model_level_param3");
public sealed class develop_use() : NewReportJsonPropertiesBase(
    $"mode_level item_id item_type1 economy_type mode_level_progress item_game item_system {Growth} item_type2 item_type3 " +
    $"develop_name _duration item_name item_type4 item_type5 {Combat} item_uid develop_type4 model_level_param1 model_level_param2 " +
    "model_level_param3");
public sealed class develop_levelup() : NewReportJsonPropertiesBase(
    $"mode_level mode_name item_id item_type1 economy_type mode_level_progress item_game item_system {Growth} item_type2 item_type3 " +
    $"develop_name _duration item_name item_type4 item_type5 {Combat} item_uid model_level_param1 model_level_param2 " +
    "model_level_param3");
public sealed class skin_unlock() : NewReportJsonPropertiesBase($"mode_name {Item} item_system develop_type2 _duration {Combat}");
public sealed class skin_use() : NewReportJsonPropertiesBase($"mode_name _duration {Combat}");

// Screens, downloads and mail.
public sealed class element_show() : NewReportJsonPropertiesBase("mode_level ui_name");
public sealed class ui_open() : NewReportJsonPropertiesBase(
    "mode_level mode_name activity_name activity_mode activity_param mode_level_skin mode_level_error mode_maxscore " +
    "mode_difficulty ui_name ui_name_last ui_mode ui_mode_last ui_last_name _duration");
public sealed class ui_close() : NewReportJsonPropertiesBase(
    "mode_level mode_name activity_name activity_mode activity_param ui_name ui_mode _duration");
public sealed class element_use() : NewReportJsonPropertiesBase(
    "mode_level mode_name activity_name activity_param mode_maxscore ui_name element_type element_name mode_level_progress " +
    "element_usetimes element_event _duration");
public sealed class element_result() : NewReportJsonPropertiesBase(
    "result mode_level mode_name activity_name activity_mode activity_param ui_name element_type element_name element_usetimes " +
    "element_event _duration");
public sealed class game_ui_sort() : NewReportJsonPropertiesBase("game_sort");
public sealed class res_downloadstart() : NewReportJsonPropertiesBase("gameres_name _duration res_name");
public sealed class res_downloadover() : NewReportJsonPropertiesBase("_case gameres_name _duration res_name");
public sealed class res_downloadfail() : NewReportJsonPropertiesBase("_case gameres_name _duration res_name");
public sealed class res_read_fail() : NewReportJsonPropertiesBase("_case gameres_name _duration res_name");
public sealed class mail_check() : NewReportJsonPropertiesBase("mail_id");
public sealed class mail_delete() : NewReportJsonPropertiesBase("mail_id");
public sealed class mail_receive() : NewReportJsonPropertiesBase("mail_id");

// Advertisements.
public sealed class video_show() : NewReportJsonPropertiesBase(
    $"{Place} ui_name video_name {Progress} {Growth} develop_name ui_mode_last video_param _duration video_param1 video_param2 " +
    $"{Combat}");
public sealed class video_click() : NewReportJsonPropertiesBase(
    $"{Place} ui_name video_name {Progress} mode_level_score {Growth} develop_name ui_mode_last video_param _duration " +
    $"mode_level_name video_param1 video_param2 mode_level_index {Combat}");
public sealed class video_play() : NewReportJsonPropertiesBase(
    $"{Activity} ui_name video_name activity_step_old activity_param1 {ActivityMore} {Growth} develop_name ui_mode_last video_param " +
    $"_duration video_param1 video_param2 {Combat}");
public sealed class video_success() : NewReportJsonPropertiesBase(
    $"{Place} ui_name video_name {Progress} {Growth} develop_name ui_mode_last video_param _duration video_param1 video_param2 " +
    $"mode_level_index {Combat}");
public sealed class video_unable() : NewReportJsonPropertiesBase(
    $"{Place} ui_name video_name activity_step_old activity_param1 {ActivityMore} {Growth} develop_name ui_mode_last video_param " +
    $"_duration video_param1 video_param2 {Combat}");
public sealed class video_noAds() : NewReportJsonPropertiesBase(
    $"{Place} ui_name video_name {Progress} {Growth} develop_name ui_mode_last video_param _duration video_param1 video_param2 " +
    $"{Combat}");
public sealed class video_fail() : NewReportJsonPropertiesBase(
    $"{Place} ui_name video_name {Progress} {Growth} develop_name ui_mode_last video_param _duration video_param1 video_param2 " +
    $"{Combat}");
public sealed class insert_all() : NewReportJsonPropertiesBase($"mode_level mode_name video_name _duration {Combat}");
public sealed class insert_nonet() : NewReportJsonPropertiesBase($"mode_level mode_name video_name _duration {Combat}");
public sealed class insert_select() : NewReportJsonPropertiesBase($"mode_level mode_name video_name _duration {Combat}");
public sealed class insert_show() : NewReportJsonPropertiesBase(
    $"mode_level mode_name video_name mode_level_progress _duration video_param1 {Combat}");
public sealed class insert_show_level() : NewReportJsonPropertiesBase($"_duration {Combat}");
public sealed class inters_click() : NewReportJsonPropertiesBase($"_duration {Combat}");

// Accounts and the server.
public sealed class tcp_delay() : NewReportJsonPropertiesBase("login_uid login_delaytime login_ip");
public sealed class login_register() : NewReportJsonPropertiesBase("login_uid login_result");
public sealed class login_bind() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_request() : NewReportJsonPropertiesBase("login_uid login_result login_delaytime login_type");
public sealed class login_success() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_fail() : NewReportJsonPropertiesBase("login_uid login_errormsg");
public sealed class login_enterfsm() : NewReportJsonPropertiesBase(
    "login_fsmname login_uid login_result login_delaytime login_verify login_sendtime login_receivetime login_interval1 " +
    "login_interval2");
public sealed class login_leavefsm() : NewReportJsonPropertiesBase("login_fsmname login_uid");
public sealed class login_sdk() : NewReportJsonPropertiesBase("login_uid login_errormsg login_result");
public sealed class login_startserver() : NewReportJsonPropertiesBase("login_uid login_usreid");
public sealed class login_server() : NewReportJsonPropertiesBase(
    "login_uid login_errormsg login_result login_isnewplayer login_isnewdevice");
public sealed class login_startsyndata() : NewReportJsonPropertiesBase(
    "login_uid login_isnewplayer login_isfocusupdate login_delaytime login_verify");
public sealed class login_SynDatachangeuser() : NewReportJsonPropertiesBase("login_uid login_lastuid");
public sealed class login_focusupdate() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_focusupload() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_synData_needUpdateData() : NewReportJsonPropertiesBase("login_uid login_keys");
public sealed class login_syndata_needuploaddata() : NewReportJsonPropertiesBase("login_uid login_keys");
public sealed class login_syndata_actionsuccess() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_syndata_fsmsuccess() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_nethttperror() : NewReportJsonPropertiesBase("login_uid login_errorcode");
public sealed class login_download_request() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_download_success() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_download_fail() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_upload_request() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_upload_success() : NewReportJsonPropertiesBase("login_uid");
public sealed class login_upload_fail() : NewReportJsonPropertiesBase("login_uid");
public sealed class user_level_update() : NewReportJsonPropertiesBase("");
public sealed class login_userid_change() : NewReportJsonPropertiesBase("login_uid login_lastuid");

// Faults.
public sealed class kalto_error() : NewReportJsonPropertiesBase("kalto_errorid kalto_errormsg");
public sealed class kalto_save_userdata() : NewReportJsonPropertiesBase("kalto_data_info");
public sealed class login_ReportGameNetInfo() : NewReportJsonPropertiesBase(
    "result login_errormsg login_errorcode login_time login_nettype login_url");
