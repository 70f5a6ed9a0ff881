namespace Velk.Tests.Game.Table;

public sealed class LevelPlayTests
{
    [Fact]
    public void A_level_stands_ready_to_be_aimed()
    {
        using var game = new TableGame();
        Assert.Empty(game.Complaints);
        Assert.True(TableGame.Table.Sleep);
        Assert.Equal(109.3f, TableGame.Cue.LocalAngles.Y, 0.1f);
    }
}
