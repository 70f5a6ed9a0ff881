namespace Velk.Sdk;

/// <summary>Keys that stand together in many events, in this order.</summary>
internal static class EventKeys
{
    public const string Activity = "mode_level mode_name activity_name activity_mode activity_mode1 activity_param";
    public const string Place = $"{Activity} mode_level_skin mode_level_error mode_maxscore mode_difficulty";
    public const string ActivityMore =
        "activity_step_old2 activity_step_old3 activity_param2 activity_mode3 activity_mode2 activity_param3";
    public const string Progress = $"activity_step_old activity_param1 mode_level_progress {ActivityMore}";
    public const string Score = "mode_level_score mode_startnum mode_currentnum mode_maxnum";
    public const string Parameters =
        "model_level_param1 model_level_param2 model_level_param3 model_level_param4 model_level_param5 model_level_param6";
    public const string Combat = "comat_effectiveness combat_attribute";
    public const string Money = "_current_diamond _current_gold";
    public const string Growth = "develop_type develop_lv develop_type2 develop_type3";
    public const string Item = "item_number item_count item_id";
    public const string Best = "mode_level_maxscore mode_level_maxstar";
}
