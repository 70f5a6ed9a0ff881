namespace GameFramework;

/// <summary>The numbers by which a device tells its language.</summary>
internal static class LocaleCodes
{
    /// <summary>A language's number is its place here.</summary>
    private static readonly ELangType?[] Languages =
    [
        ELangType.EN, ELangType.ZH_CN, ELangType.ZH_TW, ELangType.Fr, ELangType.It, ELangType.Ge, ELangType.SP, ELangType.SP, ELangType.Nl, ELangType.RU,
        ELangType.KO, ELangType.JA, ELangType.Hu, ELangType.Po, ELangType.AR, ELangType.Nb, ELangType.PL, ELangType.Tr, null, ELangType.Ro,
        null, null, ELangType.In, ELangType.Vi, null, ELangType.Ma, ELangType.Th, ELangType.Sv, ELangType.Fi, ELangType.Cs,
    ];

    /// <summary>Null for a language that the game does not know.</summary>
    public static ELangType? Find(int code) => code >= 0 && code < Languages.Length ? Languages[code] : null;
}
