namespace Engine.Tests;

public sealed class InputTests : IDisposable
{
    private readonly GameHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_quick_press_and_its_release_are_seen_one_after_the_other()
    {
        foreach (bool isDown in new[] { true, false })
        {
            game.Input.ReportButton(0, isDown);
            game.Input.ReportKey(Key.Escape, isDown);
        }
        game.Step();
        Assert.Equal((true, false, true, false), (game.Input.WasPressed(), game.Input.WasReleased(), game.Input.WasPressed(Key.Escape), game.Input.WasReleased(Key.Escape)));
        game.Step();
        Assert.Equal((false, true, false, true), (game.Input.WasPressed(), game.Input.WasReleased(), game.Input.WasPressed(Key.Escape), game.Input.WasReleased(Key.Escape)));
    }

    [Fact]
    public void A_quick_finger_begins_moves_and_ends()
    {
        game.Input.ReportTouch(1, new(10, 0), TouchPhase.Began);
        game.Input.ReportTouch(1, new(20, 0), TouchPhase.Moved);
        game.Input.ReportTouch(1, new(50, 0), TouchPhase.Moved);
        game.Input.ReportTouch(1, new(50, 0), TouchPhase.Ended);
        game.Input.ReportTouch(1, new(90, 0), TouchPhase.Began);
        List<Touch> seen = [];
        for (int frame = 0; frame < 3; frame++)
        {
            game.Step();
            seen.AddRange(game.Input.Touches);
        }
        Assert.Equal(
            [new(1, new(50, 0), new(40, 0), TouchPhase.Began), new(1, new(50, 0), default, TouchPhase.Ended), new(1, new(90, 0), default, TouchPhase.Began)], seen);
    }
}
