using System.Numerics;
using NewVelk;

namespace Velk.Tests.Game.Table;

public sealed class LevelPlayTests(ITestOutputHelper output)
{
    [Fact]
    public void First()
    {
        using var game = new TableGame();
        output.WriteLine(string.Join('\n', game.Complaints));
        output.WriteLine($"{TableGame.CueBall.Transform.Position} {TableGame.Balls[0].Transform.Position} {TableGame.Cue.WorldAngles}");
    }
}
