using GameFramework;
using Velk.Sdk;

namespace Velk.Tests.Sdk;

public sealed class AdsTests : SdkTest
{
    private readonly List<string> told = [];

    public AdsTests()
    {
        ORVSDKManager.InitSDK();
        MsgDispatcher.AddEventListener(GlobalEventType.ShowAdsVideo, _ => told.Add("video"));
        MsgDispatcher.AddEventListener(GlobalEventType.AdsPlayCallBack, args => told.Add($"over {args[0]}"));
        MsgDispatcher.AddEventListener(GlobalEventType.ShowInterst, _ => told.Add("interstitial"));
        Play(1);
        Taken();
    }

    private static AdsManager Ads => AdsManager.Instance;

    [Theory]
    [InlineData("""{"videoFlag":"1","result":"0"}""", "over True", "1 True")]
    [InlineData("""{"videoFlag":"1","result":0}""", "over True", "1 True")]
    [InlineData("""{"videoFlag":"1","result":"1"}""", "over False", "1 False")]
    [InlineData("""{"videoFlag":"1"}""", "over False", "1 False")]
    [InlineData("no JSON", "over False", " False")]
    public void A_video_is_answered_once(string answer, string message, string result)
    {
        Ask(VideFlag.Flag2);
        Play(1, 0.1f);
        Assert.Empty(Taken("showVideo"));
        Play(2, 0.1f);
        Assert.Equal((true, "showVideoStatic 1"), (GlobalData.IsLookVideo, Taken("showVideo").Single()));
        Send("afterVideo", answer);
        Send("afterVideo", answer);
        Assert.Equal(["video", message, result, message], told);
        Assert.False(GlobalData.IsLookVideo);
    }

    [Fact]
    public void The_first_video_pays_its_own_caller()
    {
        Ask(VideFlag.Flag1);
        Play(10, 0.1f);
        Ask(VideFlag.Flag2);
        Send("afterVideo", """{"videoFlag":"0","result":"0"}""");
        Assert.Equal(["video", "over True", "0 True"], told);
        Assert.Equal(["showVideoStatic 0"], Taken("showVideo"));
    }

    [Fact]
    public void A_video_that_never_ends_gives_way_to_the_next()
    {
        Ask(VideFlag.Flag1);
        Play(41, 0.1f);
        Ask(VideFlag.Flag3);
        Play(3, 0.1f);
        Send("afterVideo", """{"videoFlag":"2","result":"0"}""");
        Assert.Equal(["video", " False", "video", "over True", "2 True"], told);
    }

    [Theory]
    [InlineData(false, true, "0 True")]
    [InlineData(true, false, "0 False")]
    public void Without_videos_the_answer_comes_at_once(bool isIgnored, bool isVersionPackage, string result)
    {
        (AppSetting.IsIgnoreSDK, AppSetting.IsVersionPackage) = (isIgnored, isVersionPackage);
        Ask(VideFlag.Flag1);
        Play(3, 0.1f);
        Assert.Equal(result, told[^1]);
        Assert.False(GlobalData.IsLookVideo);
        Assert.Empty(Taken("showVideo"));
    }

    [Fact]
    public void Interstitials_wait_until_the_program_has_run_for_a_while()
    {
        Ads.SetFirstInterstTimes(30);
        Device.Answers["getDurationTimeStatic"] = 29;
        Ads.ShowInterstNew("menu", true);
        Assert.Empty(told);
        Device.Answers["getDurationTimeStatic"] = 30;
        Ads.ShowTimerInterst("menu", false);
        Assert.False(Ads.IsCanShowInters());
        Assert.Equal(["interstitial", "interstitial"], told);
        Assert.Equal(["showInterstitialResult SDKTest menu 1"], Taken("showInterst"));
        Ads.InterstPlayCallBack += isOpen => told.Add($"open {isOpen}");
        Ads.InterstCloseCallBack += () => told.Add("closed");
        Send("showInterstitialResult", """{"result":"1"}""");
        Send("showInterstitialClose");
        Assert.Equal(["open True", "closed"], told[2..]);
    }

    [Fact]
    public void The_game_stands_still_while_an_interstitial_opens_and_goes_on_as_before()
    {
        Game.Clock.Scale = 2;
        Ads.ShowInterst(true);
        Play(3, 0.1f);
        Ads.ShowInterst(true);
        Play(3, 0.1f);
        Assert.Equal((0f, false), (Game.Clock.Scale, Game.Events.Enabled));
        Play(3, 0.1f);
        Assert.Equal((2f, true), (Game.Clock.Scale, Game.Events.Enabled));
    }

    private void Ask(VideFlag flag) => Ads.ShowVide(flag, (name, isWatched) => told.Add($"{name} {isWatched}"));
}
