using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>Pictures that are words. They are painted in the languages of the game's texts.</summary>
internal static class PaintedWords
{
    /// <summary>The sprite of some words in the player's language; where they are not painted in it, in English.</summary>
    /// <param name="name">What its name begins with.</param>
    public static string Sprite(string name) => name + GameModule.Lang.LangType switch
    {
        ELangType.ZH_CN or ELangType.ZH_TW or ELangType.JA or ELangType.KO or ELangType.RU or ELangType.SP or ELangType.Fr or ELangType.Po
            or ELangType.Ge or ELangType.It or ELangType.Ma or ELangType.Vi => GameModule.Lang.LangType,
        _ => ELangType.EN,
    };
}
