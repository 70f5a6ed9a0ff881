using System.Text.Json;
using Engine.Assets;

namespace GameFramework;

/// <summary>
/// The framework's own texts, which are there before the game's tables: a few captions in five languages, and a table with
/// everything else. Both follow the language of <see cref="LangModule"/>.
/// </summary>
public sealed class GameFrameWorkLang
{
    private const string TablePath = "Config/GFLanguageConfig";

    private static readonly PerGame<GameFrameWorkLang> instance = new(static () => new());

    /// <summary>A row for each key; a column for each of the first languages of <see cref="ELangType"/>.</summary>
    private static readonly string[][] LangList =
    [
        ["广告尚未准备好", "廣告尚未準備好", "The ad is not ready", "広告はまだ用意されていない", "광고가 현재 준비 중입니다"],
        ["抵制不良游戏,拒绝盗版游戏.注意自我保护,谨防受骗上当.适度游戏益脑,沉迷游戏伤身.合理安排时间,享受健康生活。", "", "", "", ""],
        ["确认", "確認", "Yes", "Yes", "Yes"],
        ["取消", "取消", "No", "No", "No"],
        ["你喜欢我们的游戏吗？", "你喜歡我們的遊戲嗎？", "Yo~Baby~Do you like our game?", "このゲームがお好きですか？", "게임을 좋아하나요?"],
        ["不喜欢，去吐槽！", "不喜歡，給些建議", "No,I want to complain", "いいえ、ツッコミへ！", "아니요, 피드백!"],
        ["再玩一会", "再玩一會", "Review later", "もっと遊びに行く", "계속하기"],
        ["喜欢，去鼓励一下 :)", "喜歡，給點鼓勵 :)", "Yes,let's give you a big hand!", "いいね！良い評価を付ける", "좋아요, 평가하기 :)"],
        ["重新连接", "重新連接)", "Reconnect", "再接続", "다시 연결"],
        ["去登陆", "去登陸)", "To log in", "ログインします", "로그인하기"],
        [
            "          网络不佳，请检查网络", "          網絡不佳，請檢查網絡)", "The network is poor, please check the network",
            "ネットワークが貧弱です。ネットワークを確認してください", "네트워크 상태가 좋지 않습니다. 네트워크를 확인하십시오.",
        ],
    ];

    private readonly Dictionary<string, GFLanguageConfig> configMap = [];

    private GameFrameWorkLang()
    {
        if (Host.Assets.Resource<TextAsset>(TablePath) is not { } table)
        {
            CLog.Error("GFLanguageConfig配置文件不存在");
            return;
        }
        foreach (GFLanguageConfig row in Read(table))
            if (!configMap.TryAdd(row.id, row)) CLog.Error($"表[GFLanguageConfig]中有相同键({row.id})");
    }

    /// <summary>The captions; their numbers are the rows of the list.</summary>
    public enum GameFrameWorkLangKey
    {
        VideoNoReady,
        AntiAddictionTips,
        True,
        Fasle,
        Evaluate_Title,
        Evaluate_unLike,
        Evaluate_wait,
        Evaluate_GoEvaluate,
        Login_Reconnect,
        Login_GoLogin,
        Login_LoginTimeOut,
    }

    public static GameFrameWorkLang Instance => instance.Value;

    /// <summary>A caption; in English for players of all languages but the first five.</summary>
    public static string Get(GameFrameWorkLangKey key)
    {
        if ((int)key >= LangList.Length) return "";
        string[] row = LangList[(int)key];
        return row[(int)(LangModule.LangTypeStatic < (ELangType)row.Length ? LangModule.LangTypeStatic : ELangType.EN)];
    }

    /// <summary>A text of the table, with its line breaks; the key itself when there is none.</summary>
    public static string Get(string? key) => Get(key, LangModule.LangTypeStatic).Replace("\\n", "\n");

    /// <summary>A text for the player where no game runs: in the language in which it would.</summary>
    public static string GetOutside(string key)
    {
        LangModule.GetAPPLangType((LocalELangLibrary)(-1), ELangType.EN);
        return Get(key);
    }

    /// <summary>A text as the table has it: a line break is a backslash and an n.</summary>
    /// <inheritdoc cref="Get(string)"/>
    public static string Get(string? key, ELangType lang) => key == null ? "" : Instance.configMap.GetValueOrDefault(key)?.Of(lang) ?? key;

    private static List<GFLanguageConfig> Read(TextAsset table)
    {
        try
        {
            return RecordJson.Read<List<GFLanguageConfig>>(table.Bytes) ?? [];
        }
        catch (JsonException error)
        {
            CLog.Error($"配置文件GFLanguageConfig损坏: {error.Message}");
            return [];
        }
    }
}
