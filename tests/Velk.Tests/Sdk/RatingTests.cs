using Engine.UI;
using GameFramework;
using Velk.Sdk;
using Velk.Tests.Framework.UI;

namespace Velk.Tests.Sdk;

/// <summary>The screen that asks for a rating.</summary>
public sealed class RatingTests : ScreenTest
{
    private readonly RecordingSdk device = new();
    private int closed;

    public RatingTests() : base(hasLetters: true)
    {
        AndroidClass.Sdk = device;
        UserDataPrefs.OnInit();
        LangModule.LangTypeStatic = ELangType.EN;
        Begin();
    }

    private static bool IsOpen => GameFrameEntry.GetModule<UIModule>()._GetUINode(nameof(EUINode.UIMessage)).Find("EvaluateUI")?.Object.Active == true;

    /// <summary>Each way to answer, what the device hears of it, and whether the player is asked again.</summary>
    [Theory]
    [InlineData("1", "btnGoEvaluate", "pingjia open1, pingjia like, showEvaluate", 1)]
    [InlineData("1", "btnWait", "pingjia open1, pingjia close", 0)]
    [InlineData("1", "btnUnLike", "pingjia open1, pingjia feedback, showFeedback", 1)]
    [InlineData("2.51", "Answers/Yes", "showEvaluate", 1)]
    [InlineData("2.51", "Answers/No", "", 0)]
    [InlineData("2.5", "NewBtnNext", "xingpinjia open1, xingpinjia close", 0)]
    [InlineData("2.5", "NoChoise/5", "xingpinjia open1, xingpinjia click5, showEvaluate", 1)]
    [InlineData("another", "NoChoise/4 NewBtnTrue", "xingpinjia open1, xingpinjia click4, showFeedback", 1)]
    [InlineData("2.4", "NoChoise/4", "xingpinjia open1, xingpinjia click4, showEvaluate", 1)]
    [InlineData("2.4", "NoChoise/3 NoChoise/5 NewBtnFasle", "xingpinjia open1, xingpinjia click3", 1)]
    [InlineData("2.1", "NoChoise/1", "xingpinjia open1, xingpinjia click1, showEvaluate", 1)]
    [InlineData("0", "NoChoise/4", "showEvaluate", 1)]
    public void Who_likes_the_game_is_led_to_the_store(string kind, string clicks, string calls, int isDone)
    {
        Ask(kind);
        TakePicture("rate-" + kind);
        foreach (string button in clicks.Split(' '))
        {
            Assert.True(IsOpen);
            Hand.Click(button);
            Play(60);
        }
        Assert.Equal((false, 1, isDone), (IsOpen, closed, GlobalData.IsShowEvaluate));
        Assert.Equal(calls, string.Join(", ", device.Lines("onEvent", "show").Select(static line => line.Replace("onEvent ", ""))));
        Assert.DoesNotContain(Log, static line => line.Contains("未找到GameObject") || line.Contains("Exception"));
    }

    [Fact]
    public void Few_stars_stay_lit_while_the_player_is_asked_why()
    {
        Ask("2.4");
        Hand.Click("NoChoise/2");
        Play(150);
        TakePicture("rate-low");
        Assert.Equal([true, true, false, false, false], Hand.Find("Choise").Transform.Children.Select(static star => star.Object.Active));
        Assert.Null(Hand.TryFind("NewBtnNext"));
    }

    /// <summary>The last time counts as an answer as soon as the screen opens, and yet the player can give one.</summary>
    [Fact]
    public void After_three_showings_the_player_is_left_alone()
    {
        for (int i = 1; i < 3; i++)
        {
            Ask("2.5");
            Hand.Click("NewBtnNext");
            Assert.Equal((i, 0), (GlobalData.ShowEvaluateUICount, GlobalData.IsShowEvaluate));
        }
        Ask("1");
        Assert.Equal((3, 1, GlobalData.Day), (GlobalData.ShowEvaluateUICount, GlobalData.IsShowEvaluate, GlobalData.LastShowEvaluateUIDay));
        Hand.Click("NoChoise/5");
        Assert.Contains("showEvaluate", device.Lines("show"));
    }

    [Fact]
    public void A_build_may_bring_a_screen_that_lacks_something()
    {
        var own = new SceneObject("Own", layout: true);
        own.Add<UIOutlet>();
        EvaluateUI.Show("2.5", own, null);
        Assert.Contains(Log, static line => line.EndsWith("未找到GameObject对象,请在UIOutlet中设置:NewBtnNext"));
        Assert.Equal(nameof(EUINode.UIMessage), own.Transform.Parent!.Object.Name);
        own.Destroy();
        Play(1);
        Ask("2.5");
        Assert.True(IsOpen);
    }

    [Fact]
    public void Asking_again_before_the_screen_is_there_opens_only_one()
    {
        EvaluateUI.Show("2.5", null, null);
        Ask("2.5");
        Hand.Click("NewBtnNext");
        Assert.DoesNotContain(GameFrameEntry.GetModule<UIModule>()._GetUINode(nameof(EUINode.UIMessage)).Children,
            static screen => screen.Object is { Name: "EvaluateUI", Active: true });
    }

    private void Ask(string kind)
    {
        EvaluateUI.Show(kind, null, () => closed++);
        Play(100);
    }
}
