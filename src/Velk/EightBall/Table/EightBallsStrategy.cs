using Engine.Physics;
using GameFramework;
using NewVelk.UI.MainMenu;

namespace NewVelk.PlayFunc;

/// <summary>A match: what falls into a pocket and how a shot ends is for the judge to say.</summary>
public sealed class EightBallsStrategy : PlayFuncBase, IPlayFuncStrategy
{
    /// <summary>Game seconds after which a potted ball is seen on the rail.</summary>
    private const float RailDelay = 0.5f;

    public PlayFuncBase? playFuncLogic { get; set; }

    public PlayFuncConfig? config { get; set; }

    public void Init() => playFuncLogic = this;

    public void UpData() { }

    public void Dispose() { }

    public override void ScoreWay(
        CollisionMono pocket, Collider ballCollider, int ballLayer, PropType propType, Transform pocketTransform, Action<PropType> setProp)
    {
        if (!ballCollider.Exists() || ballCollider.Object.Layer != ballLayer) return;
        BallComponent ball = ballCollider.Need<BallComponent>();
        TakeOffTable(ball);
        EightBallControl.I.OnBallEnterHole(ball.BallNum);
        if (ball.BallNum == 0)
        {
            MsgDispatcher.SendMessage(GlobalEventType.WhiteBallInHole, true);
            return;
        }
        MsgDispatcher.SendMessage(GlobalEventType.CheckBallNum, true, false);
        MsgDispatcher.SendMessage(GlobalEventType.MoveRailWay, true, RailDelay, ball.BallNum);
    }

    public override void BallsStopAction(List<BallComponent> balls, BallComponent whiteBall, Action onStopped)
    {
        EndShot(balls, whiteBall);
        MsgDispatcher.SendMessage(GlobalEventType.CheckBallNum, false, false);
        MsgDispatcher.SendMessage(GlobalEventType.ShadowMove, false);
        EightBallControl.I.AllBallsStop();
        GameModule.UI.GetUI<EightBallPlayUI>()?.BallStop();
    }
}
