using System.Numerics;
using Engine.Animation;
using Engine.Effects;
using Engine.Rendering;
using Engine.UI;

namespace Engine.Tests.Animation;

public sealed class ClipPlayerTests : IDisposable
{
    private const string Clips = """
        <clips>
          <clip name="Open" seconds="0.3">
            <move path="Panel" x="0 -60, 0.2 0 linear" scale="0 0.5, 0.2 1 linear" alpha="0 0, 0.2 1 linear" />
            <call path="Panel" at="0.1" method="Ring" />
          </clip>
          <clip name="Close" seconds="0.1">
            <move path="Panel" x="0 0, 0.1 40 linear" alpha="0 1, 0.1 0 linear" />
          </clip>
          <clip name="Swing" seconds="0.4" loops="true">
            <move turn="0 0, 0.4 90 linear" colour="0 FF0000, 0.4 00FF00 linear" fill="0 1, 0.4 0 linear" sprite="0 dark, 0.2 lit" />
            <move path="Panel" active="0 false, 0.2 true" />
            <call path="Panel" at="0.3" method="Ring" />
          </clip>
          <clip name="Beat" seconds="0.5">
            <effect at="0" recipe="heart-beat" />
          </clip>
        </clips>
        """;

    private static readonly Texture Paper = new(1, 1);
    private static readonly RecipeBook Recipes = new(static name => name == "heart-beat" ? "life: 1\n- sprite: heart" : null, static name => new Sprite(Paper) { Name = name });

    private readonly GameHost game = new();
    private readonly SceneObject root = new("root", layout: true);
    private readonly SceneObject panel;
    private readonly Skeleton player;
    private readonly Image image;

    public ClipPlayerTests()
    {
        game.Clock.Scale = 2;
        panel = new("Panel", root.Transform, layout: true);
        panel.Layout.AnchoredPosition = new(200, 0);
        panel.Add<Bell>();
        image = root.Add<Image>();
        player = root.Add<Skeleton>();
        player.Clips = [.. new ClipReader(Recipes).Read("clips.xml", Clips)];
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_clip_runs_on_the_players_watch_and_stays_at_its_end()
    {
        int ended = 0;
        player.Ended += clip => ended += clip.Name == "Open" ? 1 : 100;
        Assert.Equal(0.6f, player.LengthOf("Open"), 1e-5f);
        player.CrossFade("Open");
        Assert.Equal((140, 0.5f, 0f), Pose());
        Run(0.1f);
        Assert.Equal((170, 0.75f, 0.5f), Pose());
        panel.Layout.AnchoredPosition += new Vector2(1000, 0); // code may move what a clip moves
        Run(0.19f);
        Assert.True(player.IsPlaying);
        Run(0.02f);
        Assert.Equal((1200, 1f, 1f), Pose());
        Assert.Equal((1, 1, false), (ended, panel.Need<Bell>().Rung, player.IsPlaying));
    }

    [Fact]
    public void A_clip_passes_into_the_next_or_waits_for_its_end()
    {
        player.Play("Open");
        player.Queue("Close");
        Run(0.1f);
        player.CrossFade("Swing");
        player.CrossFade("Close", 0.1f);
        Run(0.025f); // half of the fade: from 170 halfway to 210
        Assert.Equal((190, 0.75f, 0.625f), Pose());
        Run(0.2f);
        Assert.Equal((240, 0.75f, 0f), Pose());
        player.Play("Open");
        player.Queue("Close");
        player.SetSpeed("Close", 0.5f);
        Run(0.29f);
        Assert.Equal("Open", player.Current!.Name);
        Run(0.11f);
        Assert.Equal("Close", player.Current!.Name);
        Assert.Equal(220, Pose().X, 2f);
        Run(0.12f);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void A_clip_turns_colours_fills_switches_and_goes_round()
    {
        player.Play("Swing");
        Assert.False(panel.Active);
        Run(0.1f);
        Assert.Equal(22.5f, root.Transform.LocalAngles.Z, 0.01f);
        Assert.Equal((0.75f, 0.25f, 0.75f, "dark"), (Round(image.Color.R), Round(image.Color.G), Round(image.Fill), image.Sprite!.Name));
        Run(0.8f);
        Assert.Equal((22.5f, 2), (MathF.Round(root.Transform.LocalAngles.Z, 1), panel.Need<Bell>().Rung));
        Run(0.15f);
        Assert.Equal((true, "lit"), (panel.Active, image.Sprite!.Name));
        root.Active = false;
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void A_figure_plays_recipes_by_name_and_can_be_moved_by_hand()
    {
        player.SetAnimation(0, "Beat", false);
        var heart = root.Need<EffectPlayer>();
        Assert.True(heart is { IsPlaying: true, Recipe.Name: "heart-beat" });
        Run(0.2f);
        Assert.Equal(0.2f, heart.Seconds, 0.001f);
        player.SetAnimation(0, "Beat", false);
        Assert.Equal(0, heart.Seconds);

        player.AdvancesItself = false;
        player.SetAnimation(0, "Swing", false);
        Run(0.5f);
        Assert.Equal(0, root.Transform.LocalAngles.Z);
        player.Advance(0.4f);
        Assert.Equal(45, root.Transform.LocalAngles.Z, 0.01f);
        player.Advance(0.5f);
        Assert.Equal((90, false), (MathF.Round(root.Transform.LocalAngles.Z), player.IsPlaying));
    }

    [Theory]
    [InlineData("<clips>\n<clip name='a'/></clips>", 2, "clip needs seconds")]
    [InlineData("<clips>\n<clap/></clips>", 2, "expected a clip, not clap")]
    [InlineData("<clip name='a' seconds='1'>\n<move z='0 1' depth='1'/></clip>", 2, "move has no depth")]
    [InlineData("<clip name='a' seconds='1'>\n<move\n x='0 one'/></clip>", 3, "x: 'one' is no number")]
    [InlineData("<clip name='a' seconds='1'>\n<effect at='0' recipe='hart'/></clip>", 2, "recipe: there is no recipe 'hart'")]
    [InlineData("<clip name='a' seconds='1'>\n</clap>", 2, "The 'clip' start tag")]
    public void A_mistake_is_told_with_its_place(string xml, int line, string problem)
    {
        var error = Assert.Throws<ContentException>(() => new ClipReader(Recipes).Read("clips.xml", xml));
        Assert.StartsWith($"clips.xml({line}): {problem}", error.Message);
    }

    private (float X, float Scale, float Alpha) Pose() =>
        (MathF.Round(panel.Layout.AnchoredPosition.X), Round(panel.Transform.LocalScale.X), Round(panel.Need<CanvasGroup>().Alpha));

    private static float Round(float value) => MathF.Round(value, 3);

    private void Run(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds / 0.005f); i++) game.Step(0.005f);
    }

    private sealed class Bell : Component
    {
        public int Rung;

        public void Ring() => Rung++;
    }
}
