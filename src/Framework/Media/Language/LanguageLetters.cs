using Engine.Text;

namespace GameFramework;

/// <summary>Makes sure that the player gets letters and no boxes.</summary>
internal static class LanguageLetters
{
    /// <summary>Letters of the languages that need more than a Western font has.</summary>
    private static readonly Dictionary<ELangType, string> Samples = new()
    {
        [ELangType.ZH_CN] = "简体中文", [ELangType.ZH_TW] = "繁體中文", [ELangType.JA] = "日本語カナかな", [ELangType.KO] = "한국어", [ELangType.RU] = "Русский",
        [ELangType.AR] = "العربية", [ELangType.Vi] = "Tiếng Việt", [ELangType.Th] = "ภาษาไทย",
    };

    /// <summary>The language itself, or English when no font on this machine has its letters.</summary>
    public static ELangType Readable(ELangType lang)
    {
        ITypesetter typesetter = GameHost.Current.Settings.Typesetter;
        if (!Samples.TryGetValue(lang, out string? letters) || typesetter.CanShow(letters)) return lang;
        Log.Warning($"No font on this machine has the letters of {lang} ({letters}), so the game speaks English. Install the Noto Sans fonts, with CJK for Chinese, Japanese and Korean.");
        return ELangType.EN;
    }
}
