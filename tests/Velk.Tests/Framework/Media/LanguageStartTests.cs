using System.Globalization;
using GameFramework;
using NewVelk;
using static GameFramework.ELangType;
using Library = GameFramework.LocalELangLibrary;

namespace Velk.Tests.Framework.Media;

public sealed class LanguageStartTests : IDisposable
{
    private GameHost game = null!;

    public void Dispose() => game.Dispose();

    private void Begin(string culture)
    {
        game = new(FirstScene.Settings with { Device = new() { Culture = new CultureInfo(culture) } });
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<LangModule>(), null);
    }

    private static ELangType Choose(Library library, ELangType usual)
    {
        GameFrameEntry.GetModule<LangModule>().SetLocalLangLibrary(library, usual);
        Assert.Equal(LangModule.LangTypeStatic, GameFrameEntry.GetModule<LangModule>().LangType);
        return LangModule.LangTypeStatic;
    }

    [Theory]
    [InlineData("fr-CA", Library.Fr | Library.EN, Fr)]
    [InlineData("es-MX", Library.SP | Library.EN, SP)]
    [InlineData("zh-TW", Library.ZH_TW | Library.ZH_CN | Library.EN, ZH_TW)]
    [InlineData("zh-CN", Library.ZH_TW | Library.EN, ZH_TW)] // better the other letters than another language
    [InlineData("zh-CN", Library.EN, EN)]
    [InlineData("el-GR", Library.Fr | Library.EN, EN)]
    [InlineData("sw-KE", Library.Fr | Library.EN, EN)]
    [InlineData("de-AT", Library.Fr | Library.EN, RU, 5)] // the player's own choice holds whatever the build carries
    [InlineData("de-AT", Library.Ge | Library.EN, Ge, 77)]
    public void The_player_is_greeted_in_his_language(string culture, Library library, ELangType expected, int choice = -1)
    {
        Begin(culture);
        if (choice >= 0) game.Preferences.Set("ELangType", choice);
        Assert.Equal(expected, Choose(library, EN));
    }

    [Fact]
    public void The_settings_of_the_build_go_before_those_of_the_scene()
    {
        Begin("ja-JP");
        AppSetting.PSetting = new() { defaultLang = (int)Fr, langLibrary = (int)(Library.Fr | Library.JA) };
        Assert.Equal(JA, Choose(Library.ZH_CN, ZH_CN));
        Assert.Equal((ZH_CN, Library.ZH_CN), (GlobalData.appDefaultLangType, GlobalData.localELangLibrary));
        Assert.Equal((Fr, Library.Fr | Library.JA), (LangModule.DefaultLangStatic, LangModule.LangLibraryStatic));
    }

    [Fact]
    public void Simplified_Chinese_counts_until_the_language_is_another_one()
    {
        Begin("zh-CN");
        Choose(Library.ZH_CN | Library.EN, EN);
        Assert.True(LangModule.IsChinaPhone);
        var language = GameFrameEntry.GetModule<LangModule>();
        language.LangType = EN;
        Assert.False(LangModule.CheckIsChinaPhone());
        language.LangType = ZH_CN;
        Assert.False(LangModule.CheckIsChinaPhone());
    }
}
