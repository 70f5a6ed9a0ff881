using System.Numerics;
using Engine.Physics;
using GameFramework;
using NewVelk;
using GlobalEventType = NewVelk.GlobalEventType;
using Velk.Tests.Game.Table;

namespace Velk.Tests.Game.EatBall;

/// <summary>What an eater can swallow, and what it costs to try more.</summary>
public sealed class EaterTests() : TableGame(level: null)
{
    private const int Level = 4;

    private static Eat Eaten => CueBall.Need<Eat>();

    [Theory]
    [InlineData(5, 4, false, 9, true)]
    [InlineData(5, 5, false, 5, false)]
    [InlineData(5, 7, false, 4, false)]
    [InlineData(5, 7, true, 5, false)]
    [InlineData(1, 7, false, 1, false)]
    [InlineData(18, 6, false, 20, true)]
    public void It_meets_a_ball(int size, int ball, bool isInvincible, int after, bool isEaten)
    {
        Lay(size, $"0|{ball}|15", "(-2,1,0)|(0,1,0)|(4,1,2)");
        if (isInvincible) MsgDispatcher.SendMessage(GlobalEventType.InvincibleBall, true);
        AimAt(0, 0);
        Shoot(0.1f);
        Assert.Equal((after, !isEaten, 3), (Eaten.Size, Balls[0].Object.Active, ScoreControl.I.GetCurrentCueNum()));
        Assert.False(Eaten.Invincible);
        Hand.Wait(0.5f);
        Assert.Equal((after + 10) * 0.04f, CueBall.Transform.LocalScale.X, 0.001f);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Cushions_feed_it_until_the_shot_is_over()
    {
        Lay(3, "0|3|2", "(-2,1,0)|(2,1,-2)|(2,1,0)");
        List<int> sizes = FollowSize();
        AimAt(-2, 2);
        Shoot(1);
        Assert.Equal(sizes.Max() - 3, sizes.Distinct().Count(static size => size > 3));
        Assert.InRange(sizes.Max(), 5, 20);
        Assert.Equal(3, Eaten.Size);
    }

    /// <param name="cushions">How many it touches before it meets the ball.</param>
    /// <param name="sizes">What it tells on the way.</param>
    [Theory]
    [InlineData(10, 2, 14, "11 12 11", 9)]
    [InlineData(19, 2, 3, "20 20 20", 20)]
    [InlineData(1, 1, 9, "2 1", 1)]
    public void Balls_count_for_good_and_cushions_for_one_shot(int size, int cushions, int ball, string sizes, int atRest)
    {
        Lay(size, $"0|{ball}|15", "(-2,1,0)|(3,1,1)|(3,1,-1)");
        List<int> told = FollowSize();
        SetOff();
        for (int i = 1; i <= cushions; i++)
        {
            Send(new(-1, 0), new(0, 6));
            Until(() => told.Count == i, what: "the cushion");
        }
        Put(Balls[0], 1, 0);
        Send(new(-1, 0), new(6, 0));
        Until(() => told.Count > cushions, what: "the ball");
        CueBall.Stop();
        Balls[0].Stop();
        Assert.Equal(sizes, string.Join(' ', told));
        WaitForRest();
        Assert.Equal((atRest, 0), (Eaten.Size, Eaten.hitTable));
    }

    /// <summary>What it touches pushes it away while it gets wider.</summary>
    [Fact]
    public void Growing_beside_a_cushion_is_no_row_of_touches()
    {
        const float Cushion = 2.5f;
        Lay(4, "0|3|15|15", "(-2,1,0)|(0,1,0)|(3,1,1)|(4,1,0)");
        List<int> told = FollowSize();
        SetOff();
        float beside = Cushion - Eaten.GetRadius() / 2 - 0.005f;
        Send(new(-1, beside), new(1.2f, 0));
        Put(Balls[0], 0.5f, beside + 0.02f);
        WaitForRest();
        Assert.Equal(7, Eaten.Size);
        Assert.InRange(told.Max(), 7, 9);
    }

    [Fact]
    public void Growing_beside_a_larger_ball_hurts_once_at_most()
    {
        Lay(5, "0|4|15|1", "(-2,1,0)|(0,1,0)|(3,1,1)|(4,1,0)");
        SetOff();
        Send(new(-1, 0), new(1.2f, 0));
        float own = Eaten.GetRadius() / 2, small = Balls[0].Need<Eat>().GetRadius() / 2, large = Balls[1].Need<Eat>().GetRadius() / 2;
        Put(Balls[0], 0.5f, 0);
        Put(Balls[1], 0.5f - own - small, own + large + 0.005f);
        WaitForRest();
        Assert.InRange(Eaten.Size, 8, 9);
    }

    [Fact]
    public void The_line_at_the_start_ends_where_it_touches_the_ball()
    {
        Lay(6, "0|15", "(2,1,0.9)|(-2,1,0.9)");
        Hand.Wait(0.5f);
        Vector3 ghost = Host.Scenes.Find("AmiBall")!.Transform.Position;
        float radii = (CueBall.Transform.LocalScale.X + Balls[0].Transform.LocalScale.X) / 2;
        Assert.Equal(radii, Vector3.Distance(ghost, Balls[0].Transform.Position), 0.005f);
    }

    [Theory]
    [InlineData(12, -0.54f)]
    [InlineData(5, -0.4f)]
    public void The_cue_rests_further_back_behind_a_larger_one(int size, float place)
    {
        Lay(size, "0|1|15", "(-2,1,0)|(3,1,1)|(3,1,-1)");
        Hand.Wait(0.6f);
        Transform cue = CueControl.I.CueTransform()!.Children[0];
        Assert.Equal(place, cue.LocalPosition.Z, 0.01f);
        Vector2 knob = Hand.PlaceOf(Hand.Find("PowerSlider/Way/Knob"));
        Hand.Press(knob);
        Hand.MoveTo(knob - new Vector2(0, 412));
        Assert.Equal(place - 0.75f, cue.LocalPosition.Z, 0.02f);
    }

    private static List<int> FollowSize()
    {
        var sizes = new List<int>();
        MsgDispatcher.AddEventListener(GlobalEventType.WhiteBallSize, args => sizes.Add((int)args[0]));
        return sizes;
    }

    private void SetOff()
    {
        Strike(0.06f);
        Until(static () => CueBall.IsMoving);
    }

    /// <summary>Sends the eater off from a place about the table's middle.</summary>
    private static void Send(Vector2 from, Vector2 velocity)
    {
        Put(CueBall, from.X, from.Y);
        (CueBall.BallRd.Velocity, CueBall.BallRd.AngularVelocity) = (new(velocity.X, 0, velocity.Y), Vector3.Zero);
    }

    private void Lay(int size, string balls, string places)
    {
        EnterEatBallMap(Level);
        LayEatBall(Level, size, balls, places);
        EnterFromMap(Level);
    }
}
