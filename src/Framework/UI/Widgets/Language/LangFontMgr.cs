using Engine.Text;

namespace GameFramework;

/// <summary>Knows which font a language is set in: Chinese and Japanese write some letters each in their own way.</summary>
public sealed class LangFontMgr : ControlBase<LangFontMgr>
{
    private readonly Dictionary<ELangType, string> fontPaths = new()
    {
        [ELangType.ZH_CN] = "Font/UiHans", [ELangType.ZH_TW] = "Font/UiHant", [ELangType.JA] = "Font/UiJapanese",
    };

    /// <summary>Whose font all languages without one of their own share.</summary>
    private ELangType fallbackLang = ELangType.ZH_CN;

    public override void OnInit() => fallbackLang = fontPaths.ContainsKey(GlobalData.appDefaultLangType) ? GlobalData.appDefaultLangType : ELangType.ZH_CN;

    /// <summary>The font of the player's language.</summary>
    /// <inheritdoc cref="GetFontByLangType(ELangType, Action{Font})"/>
    public void GetFontByLangType(Action<Font?>? callback) => GetFontByLangType(GameFrameEntry.GetModule<LangModule>().LangType, callback);

    /// <param name="callback">Gets the font; null, and a line in the log, when it is missing.</param>
    public void GetFontByLangType(ELangType lang, Action<Font?>? callback)
    {
        Font? font = Host.Assets.Resource<Font>(fontPaths.GetValueOrDefault(lang) ?? fontPaths[fallbackLang]);
        if (font == null) CLog.Error($"没有{lang}对应的字体");
        callback?.Invoke(font);
    }
}
