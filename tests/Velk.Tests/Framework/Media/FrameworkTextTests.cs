using GameFramework;
using static GameFramework.ELangType;
using Key = GameFramework.GameFrameWorkLang.GameFrameWorkLangKey;

namespace Velk.Tests.Framework.Media;

public sealed class FrameworkTextTests : GameTest
{
    [Theory]
    [InlineData(Key.Fasle, KO, "No")]
    [InlineData(Key.Fasle, RU, "No")]
    [InlineData(Key.True, ZH_TW, "確認")]
    [InlineData(Key.AntiAddictionTips, EN, "")]
    [InlineData(Key.Login_LoginTimeOut, ZH_CN, "          网络不佳，请检查网络")]
    [InlineData((Key)11, EN, "")]
    public void Captions_come_in_five_languages_and_else_in_English(Key key, ELangType language, string text)
    {
        LangModule.LangTypeStatic = language;
        Assert.Equal(text, GameFrameWorkLang.Get(key));
    }

    [Fact]
    public void Texts_are_there_without_the_games_tables()
    {
        LangModule.LangTypeStatic = Ge;
        Assert.Equal("Gehen", GameFrameWorkLang.Get("Exit.Leave"));
        Assert.Equal("Leave", GameFrameWorkLang.Get("Exit.Leave", Th));
        Assert.Equal(("none", ""), (GameFrameWorkLang.Get("none"), GameFrameWorkLang.Get(null)));
        Assert.Empty(Log);
    }
}
