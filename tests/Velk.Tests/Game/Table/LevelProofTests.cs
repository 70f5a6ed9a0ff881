using System.Collections.Concurrent;
using System.Numerics;
using Engine.Physics;
using GameFramework;
using NewVelk;
using Velk.Tests.Game.Players;

namespace Velk.Tests.Game.Table;

/// <summary>A very good player plays levels on the game's own table. Where he loses, nobody can win.</summary>
public sealed class LevelProofTests(ITestOutputHelper output)
{
    /// <summary>He thinks while nothing moves, and looks up only now and then: the physics take their own steps.</summary>
    private const float Frame = 0.14f;

    [Theory]
    [InlineData(1001, 100)]
    [InlineData(10001, 50)]
    public void The_best_player_wins_the_levels(int first, int count)
    {
        int step = Math.Max((int)(10 / Soak.Length), 1);
        AssertWon(Enumerable.Range(first, count).Where(id => (id - first) % step == 0), Strike);
    }

    /// <summary>The same with the mouse alone: he taps on the cloth, turns the ruler and pulls the slider.</summary>
    [Fact]
    public void The_mouse_wins_the_first_levels() => AssertWon(Enumerable.Range(1001, (int)Math.Clamp(30 * Soak.Length, 1, 30)), StrikeByMouse);

    private void AssertWon(IEnumerable<int> ids, Action<TableGame, Shot> strike)
    {
        var levels = new ConcurrentQueue<int>(ids);
        var lost = new ConcurrentBag<string>();
        Thread[] threads = [.. Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(() => Work(levels, strike, lost)))];
        foreach (Thread thread in threads) thread.Start();
        foreach (Thread thread in threads) thread.Join();
        Assert.True(lost.IsEmpty, string.Join("\n", lost));
    }

    private void Work(ConcurrentQueue<int> levels, Action<TableGame, Shot> strike, ConcurrentBag<string> lost)
    {
        try
        {
            using var game = new TableGame();
            while (levels.TryDequeue(out int id))
            {
                string? fault = Play(game, id, strike);
                if (fault != null) lost.Add($"{id}: {fault}");
            }
        }
        catch (Exception error)
        {
            lost.Add(error.ToString());
        }
    }

    /// <returns>Why the level was not won.</returns>
    private string? Play(TableGame game, int id, Action<TableGame, Shot> strike)
    {
        game.Enter(id);
        Transform table = game.Host.Scenes.Find("Enviroment/Table")!.Transform.Children[0];
        var random = new Random(id);
        Mind mind = ConstData.GameMode == GameMode.EatBall
            ? new EatPlayer(new(new(table.Object)), Skill.Excellent, random)
            : new PoolPlayer(new(new(table.Object)) { ReturnPlace = PlaceOf(TableGame.CueBall) }, Skill.Excellent, random);
        int shots = 0;
        while (TableGame.Table.ballNum > 0 && ScoreControl.I.GetCurrentCueNum() > 0)
        {
            var layout = new Layout(PlaceOf(TableGame.CueBall), ScoreControl.I.WhiteBallSize,
                [.. TableGame.Balls.Where(ball => ball.IsOnTable).Select(ball => new Spot(ball.BallNum, PlaceOf(ball)))]);
            strike(game, Skill.Excellent.Blur(mind.Choose(layout), layout, random));
            shots++;
        }
        output.WriteLine($"{id}: {shots} shots, {ScoreControl.I.GetCurrentCueNum()} of {ScoreControl.I.GetStartNum()} left");
        return game.Complaints.FirstOrDefault() ?? (TableGame.Table.ballNum > 0 ? "no shot left" : null);

        Vector2 PlaceOf(BallComponent ball)
        {
            Vector3 place = ball.Transform.Position - table.Position;
            return new(place.X, place.Z);
        }
    }

    private static void Strike(TableGame game, Shot shot)
    {
        TableGame.Table.TurnCue(shot.Yaw - TableGame.Yaw);
        SceneControl.I.SetSideValue(shot.Spin);
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.IsPlaying, true);
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.HitBall, shot.Power);
        for (int i = 0; !IsOver(game); i++)
        {
            Assert.True(i < 200, "The shot does not end.");
            game.Host.Step(Frame);
        }
    }

    private static void StrikeByMouse(TableGame game, Shot shot)
    {
        if (Math.Abs(Angles.Between(TableGame.Yaw, shot.Yaw)) > 3)
        {
            Vector3 from = TableGame.CueBall.Transform.Position - LoadControl.instance!.CurTablePos;
            game.AimAt(from.X + shot.Direction.X, from.Z + shot.Direction.Y);
        }
        game.TurnTo(shot.Yaw);
        if (shot.Spin != default) game.SetSpin(shot.Spin);
        game.Strike(shot.Power);
        game.Until(() => !TableGame.Table.Sleep, 3);
        game.Until(() => IsOver(game), 15);
    }

    /// <summary>Whether the level is decided or the next shot is free: a prop may take a ball after the last one.</summary>
    private static bool IsOver(TableGame game) => TableGame.Table.Sleep
        && (TableGame.Table.ballNum == 0 || ScoreControl.I.GetCurrentCueNum() == 0 || game.IsShotFree);
}
