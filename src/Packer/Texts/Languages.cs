namespace Packer.Texts;

/// <param name="Column">What the tables call it.</param>
/// <param name="Name">What the names of pictures call it.</param>
internal sealed record Language(string Column, string Name);

/// <summary>The languages that the game is shown in.</summary>
internal static class Languages
{
    public static IReadOnlyList<Language> All { get; } =
    [
        new("zh_cn", "ZH_CN"), new("zh_tw", "ZH_TW"), new("en", "EN"), new("ja", "JA"), new("ko", "KO"), new("fr", "Fr"), new("ge", "Ge"),
        new("po", "Po"), new("ru", "RU"), new("sp", "SP"), new("It", "It"), new("Ma", "Ma"), new("Vi", "Vi"),
    ];

    public static Language English { get; } = All.First(language => language.Column == "en");

    /// <summary>Languages that the tables have room for; they show English.</summary>
    public static IReadOnlyList<Language> Untranslated { get; } =
    [
        new("ar", "AR"), new("In", "In"), new("Th", "Th"), new("PL", "PL"), new("Tr", "Tr"), new("Sv", "Sv"), new("Ro", "Ro"),
        new("Nl", "Ni"),
        new("Nb", "Nb"), new("Fi", "Fi"), new("Hu", "Hu"), new("Cs", "Cs"),
    ];

    /// <summary>One name for each language where a name says {language}.</summary>
    public static IEnumerable<string> Expand(string name) =>
        name.Contains("{language}") ? All.Select(language => name.Replace("{language}", language.Name)) : [name];
}
