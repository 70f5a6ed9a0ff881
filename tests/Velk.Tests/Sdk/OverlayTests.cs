using Engine.Desktop;
using Engine.UI;
using GameFramework;
using Velk.Sdk;
using Velk.Tests.Framework.UI;

namespace Velk.Tests.Sdk;

/// <summary>What the player sees of the desktop's services.</summary>
public sealed class OverlayTests() : ScreenTest(hasLetters: true)
{
    private readonly List<string> told = [];

    private static DeviceOverlay Overlay => DeviceOverlay.Instance;

    [Theory]
    [InlineData(ELangType.EN, "Leave the\u00A0club?")]
    [InlineData(ELangType.ZH_CN, "要离开俱乐部吗？")]
    [InlineData(ELangType.Ge, "Den Club verlassen?")]
    public void Everything_speaks_the_players_language(ELangType language, string question)
    {
        LangModule.LangTypeStatic = language;
        Begin();
        Overlay.ShowToast(GameFrameWorkLang.Get("Phone.Copied"), isDone: true);
        Ask(DeviceQuestion.Exit);
        Play(60);
        Assert.NotNull(Hand.TryFind(question));
        TakePicture($"exit-{language}");
        Hand.Click("Yes");
        Ask(DeviceQuestion.KeepProgress);
        Play(80);
        TakePicture($"keep-{language}");
        Overlay.Dismiss();
        Overlay.ChooseLogin("Marlow", choice => told.Add($"login {choice}"));
        Play(80);
        TakePicture($"login-{language}");
        Hand.Click("Account");
        Play(60);
        Assert.Equal(["Exit True", "KeepProgress ", "login Account"], told);
        Assert.DoesNotContain(Log, static line => line.Contains("Exception"));
    }

    [Fact]
    public void A_video_counts_three_lamps_also_while_the_game_stands_still()
    {
        Begin();
        Game.Clock.Scale = 0;
        Overlay.PlayVideo(isWatched => told.Add($"{isWatched}"));
        Play(250);
        Snapshot two = TakePicture("film");
        Assert.True(Overlay.Dismiss());
        Play(70);
        Assert.Empty(told);
        Snapshot three = TakePicture("film-end");
        Assert.True(two[145, 200].G > two[395, 200].G + 0.1f && three[395, 200].G > two[395, 200].G + 0.1f);
        Play(80);
        Assert.Equal(["True"], told);
        Assert.False(Overlay.Dismiss());
    }

    [Fact]
    public void What_comes_before_the_first_screen_waits_for_it_and_long_words_find_room()
    {
        Overlay.ShowToast("错误!，非法的域名获取模式: a very long warning for testers, which would not find room on one line of the phone's screen");
        Overlay.ShowToast("short");
        Play(10);
        Begin();
        Play(40);
        TakePicture("toast-long");
        Assert.InRange(Hand.Find("Words").Layout.Size.X, 700, 800);
        Play(300);
        Assert.Equal("short", Hand.Find("Words").Need<Label>().Text);
        Play(300);
        Assert.Null(Hand.TryFind("Words"));
    }

    private void Ask(DeviceQuestion question) => Overlay.Ask(question, isYes => told.Add($"{question} {isYes}"));
}
