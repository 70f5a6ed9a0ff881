using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

/// <summary>
/// The hand that a prop lends the player. It waits where the prop lay; when all balls rest it goes to the one that
/// <see cref="PropUI.GetBall"/> names and carries it off the table. Only then is the next shot free.
/// </summary>
/// <param name="exit">Where it carries balls to.</param>
internal sealed class CatchingHand(LayoutRect hand, Image icon, LayoutRect exit)
{
    private const float ReachSeconds = 2, CarrySeconds = 1.2f;

    /// <summary>The prop that waits or is at work.</summary>
    private PropType prop;

    private bool isAtWork;

    public void Arm(Vector3 place, PropType won)
    {
        prop = won;
        hand.AnchoredPosition = OnCanvas.PlaceOf(place);
        hand.Object.Active = true;
        ShowIcon(isClosed: false);
    }

    /// <summary>All balls rest: takes a ball if the player has won one, and frees the next shot.</summary>
    public void Use()
    {
        if (prop != PropType.None && GameModule.UI.GetUI<PropUI>()?.GetBall() is { } ball) Reach(ball);
        else Disarm();
    }

    /// <summary>Ends its work, if there is any, and frees the next shot. A ball that it holds stays where it is.</summary>
    public void Disarm()
    {
        Tween.KillAll(hand.Object);
        hand.Object.Active = false;
        prop = PropType.None;
        MsgDispatcher.SendMessage(GlobalEventType.IsPlaying, false);
        if (!isAtWork) return;
        isAtWork = false;
        MsgDispatcher.SendMessage(GlobalEventType.ShadowMove, false);
        MsgDispatcher.SendMessage(GlobalEventType.DraggingUI, false);
    }

    private void Reach(BallComponent ball)
    {
        isAtWork = true;
        ball.WillCatch();
        MsgDispatcher.SendMessage(GlobalEventType.IsPlaying, true);
        MsgDispatcher.SendMessage(GlobalEventType.DraggingUI, true);
        hand.MoveAnchoredTo(OnCanvas.PlaceOf(ball.Transform.Position), ReachSeconds).SetEase(Ease.OutQuad).OnDone(() => CarryOff(ball));
    }

    private void CarryOff(BallComponent ball)
    {
        ShowIcon(isClosed: true);
        MsgDispatcher.SendMessage(GlobalEventType.ShadowMove, true);
        ball.ClearPhysics();
        ball.Transform.MoveTo(OffTable(ball), CarrySeconds).SetEase(Ease.InQuad).Bind(hand.Object);
        MsgDispatcher.SendMessage(GlobalEventType.CheckBallNum, true, true);
        hand.MoveTo(exit.Position, CarrySeconds).SetEase(Ease.InQuad).OnDone(() => Finish(ball));
    }

    private void Finish(BallComponent ball)
    {
        ball.Object.Active = false;
        Disarm();
        MsgDispatcher.SendMessage(GlobalEventType.CheckBallNum, true, true);
    }

    /// <summary>Where the exit lies in the plane of the ball.</summary>
    private Vector3 OffTable(BallComponent ball)
    {
        if (Engine.Rendering.Camera.Main is not { } camera) return ball.Transform.Position;
        Vector3 onScreen = GameModule.UI.UICamera.ToScreen(exit.Position);
        return camera.ToWorld(onScreen with { Z = 0 }) with { Y = ball.Transform.Position.Y };
    }

    private void ShowIcon(bool isClosed)
    {
        int number = (prop == PropType.GoldCatch ? 3 : 1) + (isClosed ? 1 : 0);
        icon.SetSprite("IconProp" + number);
    }
}
