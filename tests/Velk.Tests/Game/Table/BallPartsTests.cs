using System.Numerics;
using Engine.Physics;
using GameFramework;
using NewVelk;

namespace Velk.Tests.Game.Table;

/// <summary>Parts that can be put on balls.</summary>
public sealed class BallPartsTests : GameTest
{
    [Fact]
    public void A_very_fast_ball_is_put_where_it_meets_the_one_ahead()
    {
        Game.Physics.Gravity = Vector3.Zero;
        Body ahead = AddBall(3.1f), fast = AddBall(0);
        fast.Need<SphereCollider>().Enabled = false; // it would pass through
        fast.Object.Add<WBallCollsionCheckComponent>();
        Play(2);
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.UI_End_Control_QiuGanPower);
        fast.Velocity = new(50, 0, 0);
        for (int step = 0; step < 3; step++) Play(1, 0.02f);
        Assert.InRange(ahead.Transform.Position.X - fast.Transform.Position.X, 0.3f, 0.4f);
    }

    [Theory]
    [InlineData(0, 100, true)]
    [InlineData(6, 20, false)]
    public void Balls_in_a_row_know_whether_the_one_before_struck_them(float cueBallPlace, int frames, bool isInOrder)
    {
        Game.Physics.Gravity = Vector3.Zero;
        Body cueBall = AddBall(cueBallPlace);
        cueBall.Object.Add<BallComponent>();
        ShootBallMono[] row = [.. Enumerable.Range(0, 3).Select(static i =>
        {
            SceneObject ball = AddBall(2 + i).Object;
            ball.Add<BallComponent>().BallNum = i + 1;
            ShootBallMono part = ball.Add<ShootBallMono>();
            part.InitIndex(i);
            return part;
        })];
        Play(2);
        MsgDispatcher.SendMessage(NewVelk.GlobalEventType.HitBall, 1f);
        cueBall.Velocity = new(cueBallPlace == 0 ? 10 : -10, 0, 0);
        Play(frames);
        Assert.All(row, part => Assert.Equal(isInOrder, part.beCollision));
    }

    private static Body AddBall(float x)
    {
        var ball = new SceneObject("ball") { Layer = ConstData.BallLayer };
        ball.Transform.Position = new(x, 0, 0);
        ball.Add<SphereCollider>().Radius = 0.2f;
        return ball.Add<Body>();
    }
}
