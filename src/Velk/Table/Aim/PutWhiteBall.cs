using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using GameFramework;

namespace NewVelk;

/// <summary>
/// A marker over the cue ball with which the player carries it to another place; the computer does so through the same
/// object. The ball stays where it may lie, also when the finger is somewhere else.
/// </summary>
public sealed class PutWhiteBall : Behaviour, IPointerDown, IPointerUp, IDrag, IEndDrag
{
    private const int PlacedFoul = 1002;
    private const float LiftSeconds = 0.3f;

    private static readonly int dragLayer = GameLayers.Number("Enemy1");

    private BallComponent? whiteBall;
    private Tween? lift;
    private int placeLayer = ConstData.FreeBallLayer;

    /// <summary>From the marker to the finger.</summary>
    private Vector2 dragOffset;

    private float ballHeight;
    private bool isCarried;

    private static LayoutRect canvasRect => GameModule.UI.canvas.Layout;

    private static bool IsMatch => ConstData.GameMode == GameMode.EightBall;

    /// <summary>Takes the cue ball up.</summary>
    public void StartPutWhiteBall()
    {
        whiteBall = SceneControl.I.GetWhiteBall();
        if (whiteBall == null) return;
        placeLayer = IsMatch && EightBallControl.IsInKaiGan ? ConstData.KaiganLayer : ConstData.FreeBallLayer;
        (dragOffset, isCarried, ballHeight) = (Vector2.Zero, true, whiteBall.Transform.Position.Y);
        whiteBall.Object.Layer = dragLayer;
        lift = Tween.Value(whiteBall.Lift, 1, LiftSeconds, value => whiteBall.Lift = value).Bind(whiteBall);
        MsgDispatcher.SendMessage(GlobalEventType.PutWhiteBall, true);
    }

    /// <summary>Carries it towards a place of the world.</summary>
    public void MoveWhiteToPos(Vector3 place)
    {
        if (Camera.Main is { } camera && camera.ToScreen(place) is var screen) MoveTo(new(screen.X, screen.Y));
    }

    /// <summary>Puts it down where it is.</summary>
    public void EndPutWhiteBall()
    {
        SyncMarker();
        (dragOffset, isCarried) = (Vector2.Zero, false);
        lift?.Kill();
        if (whiteBall.Exists()) (whiteBall.Object.Layer, whiteBall.Lift) = (ConstData.BallLayer, 0);
        MsgDispatcher.SendMessage(GlobalEventType.PutWhiteBall, false);
        MsgDispatcher.SendMessage(GlobalEventType.OpeningUI, false);
        MsgDispatcher.SendMessage(GlobalEventType.HideCueAndLine, false);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (IsMatch && !EightBallControl.I.IsScreenInputEnabled) return;
        if (TableBase.Current is not { Sleep: true }) return;
        StartPutWhiteBall();
        GuideControl.I.FinishPutBallGuide();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (isCarried && (!IsMatch || EightBallControl.I.IsScreenInputEnabled)) MoveTo(pointer.Position);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!isCarried) return;
        EndPutWhiteBall();
        if (ConstData.GameMode != GameMode.Normal) return;
        LevelConfigControl.I.SaveConfig();
        ReportManager.ReportGameFoul(PlayerControl.I.GetCurLevel(), PlacedFoul);
        PlayerControl.I.MovedWhiteBall();
    }

    /// <summary>Pressed and let go without a drag: the ball lies where it lay.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (isCarried && !pointer.IsDragging) EndPutWhiteBall();
    }

    protected override void OnEnable()
    {
        whiteBall = SceneControl.I.GetWhiteBall();
        SyncMarker();
    }

    protected override void OnDisable()
    {
        if (isCarried) EndPutWhiteBall();
    }

    private void MoveTo(Vector2 finger)
    {
        if (!whiteBall.Exists() || Camera.Main is not { } camera) return;
        (Vector3 origin, Vector3 direction) = camera.Ray(finger - dragOffset);
        if (CueBallPlace.IsFree(origin, direction, placeLayer, out Hit hit))
        {
            whiteBall.Transform.Position = hit.Point with { Y = ballHeight };
            SyncMarker();
        }
        else if (canvasRect.TryToLocal(finger, GameModule.UI.UICamera, out Vector2 point))
        {
            if (hit.Collider.Exists()) Layout.AnchoredPosition = point - dragOffset;
            else dragOffset = point - Layout.AnchoredPosition;
        }
    }

    /// <summary>Puts the marker over the ball.</summary>
    private void SyncMarker()
    {
        if (!whiteBall.Exists() || Camera.Main is not { } camera) return;
        Vector3 screen = camera.ToScreen(whiteBall.Transform.Position);
        if (canvasRect.TryToLocal(new(screen.X, screen.Y), GameModule.UI.UICamera, out Vector2 point)) Layout.AnchoredPosition = point;
    }
}
