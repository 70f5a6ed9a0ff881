using Engine;

namespace Velk.Desktop.Tests;

public sealed class OptionsTests
{
    [Fact]
    public void A_picture_of_a_frame_is_asked_for_in_one_line()
    {
        Options options = Options.Read(["--level", "1024", "--shot", "a.png", "--frames", "60", "--size", "1600x900"]);

        Assert.Equal((1024, "a.png", 60, 1600, 900), (options.Level, options.Shot, options.Frames, options.Width, options.Height));
    }

    [Theory]
    [InlineData("--shoot", "'--shoot'")]
    [InlineData("--frames", "--frames")]
    [InlineData("--frames many", "'many'")]
    [InlineData("--level 24", "'24'")]
    [InlineData("--level 10000", "'10000'")]
    [InlineData("--size 540", "'540'")]
    [InlineData("--size 0x960", "'0x960'")]
    public void A_word_that_makes_no_sense_is_named(string line, string named) =>
        Assert.Contains(named, Assert.Throws<FormatException>(() => Options.Read(line.Split(' '))).Message);

    [Fact]
    public void Written_moves_reach_the_game_as_a_mouse_would()
    {
        using var game = new GameHost();
        var seen = new List<string>();
        var script = new PlayScript(game, seen.Add);
        var places = new List<System.Numerics.Vector2>();
        game.Drawing += () => { if (game.Input.IsDown()) places.Add(game.Input.Pointer); };

        script.Play("wait 0.1; drag 100 200 0 50 0.05; shot a.png");

        Assert.Equal((new(100, 200), new(100, 250)), (places[0], places[^1]));
        Assert.Equal(["a.png"], seen);
        Assert.Contains("'dance'", Assert.Throws<FormatException>(() => script.Play("dance")).Message);
    }
}
