using GameFramework;

namespace NewVelk.PlayFunc;

/// <summary>An eat-ball level: balls are eaten while they roll, so the end of a shot only has to be told.</summary>
public sealed class EatBallStrategy : PlayFuncBase, IPlayFuncStrategy
{
    public PlayFuncBase? playFuncLogic { get; set; }

    public PlayFuncConfig? config { get; set; }

    public void Init() => playFuncLogic = this;

    public void UpData() { }

    public void Dispose() { }

    public override void BallsStopAction(List<BallComponent> balls, BallComponent whiteBall, Action onStopped)
    {
        EndShot(balls, whiteBall);
        MsgDispatcher.SendMessage(GlobalEventType.IsPlaying, false);
        MsgDispatcher.SendMessage(GlobalEventType.CheckBallNum, false, false);
        MsgDispatcher.SendMessage(GlobalEventType.ShadowMove, false);
        onStopped();
    }
}
