using Engine.Testing;
using Engine.UI;
using GameFramework;

namespace Velk.Tests.Framework.UI;

public sealed class TransitionTests : GameTest
{
    private readonly List<string> seen = [];

    private Image? Curtain => Game.Scenes.Find("TransitionAnimaView/imgObj")?.Need<Image>();

    [Fact]
    public void The_screen_goes_black_in_half_a_real_second_and_comes_back()
    {
        Game.Clock.Scale = 0;
        TransitionAnima.I.Hide(() => seen.Add("black"));
        Play(25);
        Assert.InRange(Curtain!.Color.A, 0.4f, 0.6f);
        TransitionAnima.I.Hide(() => seen.Add("black anyway"));
        Assert.Equal(["black anyway"], seen);
        Play(26);
        Assert.Equal("black", seen[^1]);
        Assert.Equal((Color.Black, true), (Curtain.Color, Curtain.IsActive));

        TransitionAnima.I.Show(() => seen.Add("clear"));
        Play(51);
        Assert.Equal("clear", seen[^1]);
        Assert.False(Curtain.IsActive);
    }

    [Fact]
    public void Whoever_asked_last_is_obeyed()
    {
        TransitionAnima.I.Show();
        Play(25);
        TransitionAnima.I.Hide(() => seen.Add("black"));
        Play(60);
        Assert.Equal(["black"], seen);
        Assert.Equal((1f, true), (Curtain!.Color.A, Curtain.IsActive));
    }

    [Fact]
    public void Nothing_can_be_touched_while_it_is_black()
    {
        var canvas = new SceneObject("canvas", layout: true).Add<Canvas>();
        canvas.Add<HitTester>();
        var button = new SceneObject("button", canvas.Transform, layout: true);
        button.Add<Image>();
        button.Add<Button>().Clicked.Add(() => seen.Add("click"));
        var hand = new Hand(Game);
        TransitionAnima.I.Hide();
        hand.Click(button);
        Assert.Empty(seen);
        TransitionAnima.I.Show();
        hand.Wait(0.6f);
        hand.Click(button);
        Assert.Equal(["click"], seen);
    }

    [Fact]
    public void After_a_change_of_games_the_player_sees_again_even_if_it_failed()
    {
        GameFrameEntry.BackToGameGameMenu(); // there is no such scene here
        Play(110);
        Assert.Contains(Log, line => line.Contains("GameFrameworkLoad"));
        Assert.False(Curtain!.IsActive);
    }
}
