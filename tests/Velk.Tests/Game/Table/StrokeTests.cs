using System.Numerics;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.Table;

/// <summary>What the balls do when the cue strikes.</summary>
public sealed class StrokeTests : IDisposable
{
    private const float Diameter = 2 * ConstData.LevelModelBall;

    private readonly TableGame game = new();

    private static BallComponent Struck => TableGame.Balls[0];

    private static Vector3 Middle => LoadControl.instance!.CurTablePos;

    public void Dispose() => game.Dispose();

    /// <param name="height">Where the tip meets the cue ball, from its middle up.</param>
    [Theory]
    [InlineData(0, -0.5f, -0.2f)]
    [InlineData(0.35f, 1, 3)]
    [InlineData(-0.35f, -3, -1)]
    public void After_a_full_hit_the_cue_ball_stops_or_follows_or_comes_back(float height, float least, float most)
    {
        TableGame.Put(TableGame.CueBall, -2, 0);
        TableGame.Put(Struck, 0, 0);
        game.AimAt(0, 0);
        SceneControl.I.SetSideValue(new(0, height));
        game.Strike(0.3f);
        game.Hand.Wait(1.5f);
        Assert.InRange(TableGame.CueBall.Transform.Position.X - Middle.X, least, most);
    }

    [Theory]
    [InlineData(0.05f, 1)]
    [InlineData(0.15f, 0.2f)]
    [InlineData(-0.28f, 0.6f)]
    [InlineData(0.36f, 1)]
    public void The_struck_ball_goes_where_the_line_shows(float offCentre, float power)
    {
        TableGame.Put(TableGame.CueBall, -2, 0);
        TableGame.Put(Struck, 1, offCentre);
        game.TurnTo(90);
        Vector3 shown = Struck.Transform.Position - game.Host.Scenes.Find("AmiBall")!.Transform.Position;
        Assert.Equal(Diameter, shown.Length(), 0.001f);
        game.Strike(power);
        game.Until(() => Struck.IsMoving, 3);
        Assert.InRange(Angles.Between(shown, Struck.BallRd.Velocity), 0, 0.3f);
    }

    /// <summary>Also when both balls are slow after they have met, as the cue ball and a full rack are.</summary>
    [Theory]
    [InlineData(1, "balls-hard", 1)]
    [InlineData(0.1f, "balls-soft", 0.5f)]
    public void The_harder_balls_meet_the_louder_they_are(float power, string sound, float loudness)
    {
        game.Enter(1010);
        var heard = new List<(string Name, float Volume)>();
        game.Host.Audio.Played += source => heard.Add((source.Clip!.Name, source.Volume));
        TableGame.Put(TableGame.CueBall, -1, 0);
        game.AimAt(2, 0);
        game.Strike(power);
        game.Until(() => heard.Exists(static one => one.Name.StartsWith("balls")));
        (string name, float volume) = heard.Find(static one => one.Name.StartsWith("balls"));
        Assert.StartsWith(sound, name);
        Assert.InRange(volume, loudness - 0.2f, loudness);
    }

    /// <summary>Also one that follows at once, and one in which the eater grows.</summary>
    [Theory]
    [InlineData(1010)]
    [InlineData(10014)]
    public void A_shot_goes_the_same_way_at_every_frame_rate(int level)
    {
        Vector3[] places = Play(60);
        Assert.Equal(places, Play(144));
        Assert.Equal(places, Play(17));

        Vector3[] Play(int framesPerSecond)
        {
            MsgDispatcher.SendMessage(NewVelk.GlobalEventType.ClearLevel); // else it goes on where it was left
            RandomHelper.Seed(1);
            game.Enter(level);
            foreach (float power in (float[])[1, 0.6f])
            {
                game.AimAt(1.9f, 0.05f);
                game.Strike(power);
                while (!TableGame.Table.Sleep) game.Host.Step(1f / framesPerSecond);
            }
            return [.. TableGame.Balls.Append(TableGame.CueBall).Select(ball => ball.Transform.Position)];
        }
    }

    [Fact]
    public void Pockets_take_balls_however_fast_they_come()
    {
        foreach (float speed in (float[])[1.5f, 3, 8, 20])
        {
            TableGame.Put(TableGame.CueBall, -2, 0);
            game.AimAt(-3, 0);
            game.Strike(0.1f);
            TableGame.Put(Struck, 4, 1.6f);
            Struck.BallRd.Velocity = Vector3.Normalize(new(5.065f - 4, 0, 2.58f - 1.6f)) * speed;
            game.Until(() => !Struck.IsOnTable, 5);
            MsgDispatcher.SendMessage(NewVelk.GlobalEventType.ResetTable);
            Assert.True(Struck is { IsOnTable: true, Object.IsActive: true });
        }
    }

    [Fact]
    public void The_flame_of_a_run_follows_the_cue_ball()
    {
        for (int i = 0; i < 4; i++) ScoreControl.I.AddComboCount();
        game.AimAt(2, 2);
        game.Strike(0.2f);
        game.Until(() => TableGame.CueBall.IsMoving, 3);
        Vector3 flame = game.Host.Scenes.Find("CueCombo")!.Transform.Right;
        Assert.InRange(Angles.Between(flame, TableGame.CueBall.BallRd.Velocity), 0, 1);
    }

    [Fact]
    public void Every_ball_on_the_table_has_its_shadow()
    {
        game.Enter(1010);
        game.AimAt(1.9f, 0.05f);
        game.Strike(1);
        for (int i = 0; i < 8; i++)
        {
            game.Hand.Wait(0.5f);
            BallComponent[] seen = [.. TableGame.Balls.Append(TableGame.CueBall).Where(ball => ball.Object.IsActive)];
            List<Transform> shadows = [.. BallShadow.Instance!.Transform.Children.Where(shadow => shadow.Object.IsActive)];
            Assert.Equal(seen.Length, shadows.Count);
            foreach (BallComponent ball in seen)
                Assert.Contains(shadows, shadow => Vector3.Distance(shadow.Position, ball.BallRd.DrawnPosition) < 0.07f);
        }
    }
}
