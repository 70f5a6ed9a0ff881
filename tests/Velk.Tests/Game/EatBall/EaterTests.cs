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
        var sizes = new List<int>();
        MsgDispatcher.AddEventListener(GlobalEventType.WhiteBallSize, args => sizes.Add((int)args[0]));
        AimAt(-2, 2);
        Shoot(1);
        Assert.Equal(sizes.Max() - 3, sizes.Distinct().Count(static size => size > 3));
        Assert.InRange(sizes.Max(), 5, 20);
        Assert.Equal(3, Eaten.Size);
    }

    private void Lay(int size, string balls, string places)
    {
        EnterEatBallMap(Level);
        LayEatBall(Level, size, balls, places);
        EnterFromMap(Level);
    }
}
