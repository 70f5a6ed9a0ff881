using Engine.Physics;
using GameFramework;

namespace NewVelk.PlayFunc;

/// <summary>
/// What a pot and the end of a shot mean, as in a plain level; special rules override it. It counts and tells; whether the
/// level is won or lost is up to the table.
/// </summary>
public abstract class PlayFuncBase
{
    /// <summary>So many balls in a row bring new props, and as many more bring others.</summary>
    private const int RunForProps = 3;

    public virtual void PlaceWhiteBall() { }

    /// <summary>Something has fallen into a pocket.</summary>
    /// <param name="ballLayer">Only things on this layer count.</param>
    /// <param name="propType">The prop that lies there.</param>
    /// <param name="pocketTransform">Its first child is where the prop lies.</param>
    /// <param name="setProp">Puts another prop there.</param>
    public virtual void ScoreWay(
        CollisionMono pocket, Collider ballCollider, int ballLayer, PropType propType, Transform pocketTransform, Action<PropType> setProp)
    {
        if (!ballCollider.Exists() || ballCollider.Object.Layer != ballLayer) return;
        BallComponent ball = ballCollider.Need<BallComponent>();
        TakeOffTable(ball);
        if (ball.BallNum == 0) MsgDispatcher.SendMessage(GlobalEventType.WhiteBallInHole, true);
        else
        {
            ScoreControl.I.AddComboCount();
            if (propType is PropType.WhiteCue or PropType.GoldCue) MsgDispatcher.SendMessage(GlobalEventType.LoveMove, pocket);
            else if (propType != PropType.None) PropControl.I.GetProp(propType, pocketTransform.Children[0].Position);
            MsgDispatcher.SendMessage(GlobalEventType.CheckBallNum, true, false);
        }
        setProp(PropType.None);
        MsgDispatcher.SendMessage(GlobalEventType.CloseProp, pocket);
    }

    /// <summary>All balls lie still after a shot.</summary>
    /// <param name="onStopped">Readies the cue for the next one.</param>
    public virtual void BallsStopAction(List<BallComponent> balls, BallComponent whiteBall, Action onStopped)
    {
        EndShot(balls, whiteBall);
        MsgDispatcher.SendMessage(GlobalEventType.CanUseProp);
        MsgDispatcher.SendMessage(GlobalEventType.ClearProp, false);
        MsgDispatcher.SendMessage(GlobalEventType.CheckBallNum, false, false);
        if (ScoreControl.I.GetComboCount() is > 0 and var run && run % RunForProps == 0)
            MsgDispatcher.SendMessage(GlobalEventType.CreateProp, true);
        MsgDispatcher.SendMessage(GlobalEventType.ShadowMove, false);
        onStopped();
        if (PropControl.I.GetState() != PropState.Put || TableBase.Current is { IsWon: true }) return;
        MsgDispatcher.SendMessage(GlobalEventType.ShadowMove, true);
        MsgDispatcher.SendMessage(GlobalEventType.ShowFinger, true);
    }

    protected static void TakeOffTable(BallComponent ball)
    {
        ball.Object.Active = false;
        ball.Stop();
        ball.BallState = BallComponent.OutOfPlay;
        PlayerControl.I.Vibrate();
    }

    /// <summary>Forgets what the balls were told for this shot.</summary>
    protected static void EndShot(List<BallComponent> balls, BallComponent whiteBall)
    {
        foreach (BallComponent ball in balls)
        {
            ball.BallRd.Constraints = Freeze.PositionY;
            ball.ClearAim();
        }
        whiteBall.BallRd.Constraints = Freeze.PositionY;
        whiteBall.RestorDrag();
        SceneControl.I.SetWhiteBallDir(Vector3.Zero);
    }
}
